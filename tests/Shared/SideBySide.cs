// Every test has a game of its own, on the thread that steps it: so they all run side by side, on every core.
[assembly: Parallelizable(ParallelScope.All)]
[assembly: FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
