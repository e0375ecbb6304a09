import type { ComponentType, ReactNode } from 'react';
import { URLS } from '../client/urls';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { Analytics } from '../telemetry';
import type { Experiment, UserExperiments } from './types';

export const ExperimentKeys = {
  TEST_COMPONENT: 'testComponent',
  ASSIST_SCREEN: 'assistScreen',
  ECOMMERCE_COLLECTION_SORT: 'ecommerceCollectionSort',
} as const;
export type ExperimentKey = (typeof ExperimentKeys)[keyof typeof ExperimentKeys];

/** The experiment variants that the server has assigned to the user. Loaded at the app's start and after a sign-in. */
export function useUserExperiments(enabled = true, silent = false) {
  return useFetchApiQuery<UserExperiments>({ queryKey: [URLS.USER_EXPERIMENTS], enabled, silent });
}

/** `dispatchMetric` logs the analytics event that reports the experiment. */
export type ActiveExperiment = { data?: Experiment; dispatchMetric: () => void };

/** Reads an experiment from the cache without sending a request. `data` is undefined if the user isn't part of it. */
export function useExperiment(key: ExperimentKey): ActiveExperiment {
  const { data: experiments } = useUserExperiments(false);
  const { components: experimentsByKey } = experiments ?? {};
  const data = experimentsByKey?.[key];
  return {
    data,
    dispatchMetric() {
      if (data?.metricName) Analytics.logEvent(data.metricName, data, ['pulsora']);
    },
  };
}

type VariantRenderer<Props> = (props: Props, experiment: ActiveExperiment) => ReactNode;

type ExperimentVariantProps<Props> = {
  experimentKey: ExperimentKey;
  /** A render function for each variant. Users without a matching variant see DEFAULT. */
  components: { DEFAULT: ComponentType<Props> } & Record<
    string,
    VariantRenderer<Props> | ComponentType<Props>
  >;
  componentProps: Props;
};

/** Renders the variant of an experiment that the server has assigned to the user. */
export function ExperimentMap<Props extends object>({
  experimentKey,
  components: { DEFAULT: DefaultVariant, ...variantRenderers },
  componentProps,
}: ExperimentVariantProps<Props>) {
  const experiment = useExperiment(experimentKey);
  const renderVariant =
    experiment.data && (variantRenderers[experiment.data.type] as VariantRenderer<Props> | undefined);
  return renderVariant ? renderVariant(componentProps, experiment) : <DefaultVariant {...componentProps} />;
}

export const forwardExperiment = <Props extends object>(key: ExperimentKey, render: VariantRenderer<Props>) =>
  // biome-ignore lint/correctness/noComponentHookFactories: callers create the component once, when their module loads
  function WithExperiment(props: Props) {
    return render(props, useExperiment(key));
  };
