// No test changes anything that another one uses: each has its own game. So all tests can run in parallel, on all cores.
[assembly: Parallelizable(ParallelScope.All)]
[assembly: FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
