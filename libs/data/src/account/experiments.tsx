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

/** The variants that the server has given to this user. Loaded after a sign-in and at the start. */
export function useUserExperiments(enabled = true, silent = false) {
  return useFetchApiQuery<UserExperiments>({ queryKey: [URLS.USER_EXPERIMENTS], enabled, silent });
}

export type ActiveExperiment = { data?: Experiment; dispatchMetric: () => void };

/** One experiment as it was loaded; nothing when there is none. Never asks the server. */
export function useExperiment(key: ExperimentKey): ActiveExperiment {
  const { data: experiments } = useUserExperiments(false);
  const data = experiments?.components?.[key];
  return {
    data,
    dispatchMetric() {
      if (data?.metricName) Analytics.logEvent(data.metricName, data, ['pulsora']);
    },
  };
}

type Variant<Props> = (props: Props, experiment: ActiveExperiment) => ReactNode;
type ExperimentMapProps<Props> = {
  experimentKey: ExperimentKey;
  /** A render function for each variant; DEFAULT serves all others. */
  components: { DEFAULT: ComponentType<Props> } & Record<string, Variant<Props> | ComponentType<Props>>;
  componentProps: Props;
};

export function ExperimentMap<Props extends object>({
  experimentKey,
  components,
  componentProps,
}: ExperimentMapProps<Props>) {
  const experiment = useExperiment(experimentKey);
  const { DEFAULT: Default, ...variants } = components;
  const variant = experiment.data && (variants[experiment.data.type] as Variant<Props> | undefined);
  return variant ? variant(componentProps, experiment) : <Default {...componentProps} />;
}

export const forwardExperiment = <Props extends object>(key: ExperimentKey, render: Variant<Props>) =>
  // biome-ignore lint/correctness/noComponentHookFactories: callers make their component once, while a module loads
  function WithExperiment(props: Props) {
    return render(props, useExperiment(key));
  };
