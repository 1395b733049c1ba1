// Every test has its own game, which only uses the test's thread. So all tests can run in parallel, on all cores.
[assembly: Parallelizable(ParallelScope.All)]
[assembly: FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
