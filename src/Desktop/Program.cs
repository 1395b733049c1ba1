Console.WriteLine(Lampway.Startup.Title);
