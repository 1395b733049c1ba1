namespace Lampway;

/// <summary>One session of the tournament, by its number from 0. Those before 0 were without the player. Its time is the server's, in UTC.</summary>
public readonly record struct TournamentSession(int Number, DateTime Began)
{
    /// <summary>So long the player has.</summary>
    public const int Days = 3;

    /// <summary>Others begin before him: wherever they live, they have had one evening when he comes, and there is somebody to overtake.</summary>
    public const int DaysBefore = 1;

    const int PerGrand = TournamentConstants.NUMBER_SEASON_PER_GRAND_SEASON;

    public string Id => $"{TournamentConstants.SEASON_START_ID + Number}";
    public string GrandId => $"{TournamentConstants.GRAND_SEASON_START_ID + GrandNumber}";

    /// <summary>Within the grand season, from 1.</summary>
    public int Count => Number - GrandNumber * PerGrand + 1;

    public DateTime PlayerCame => Began.AddDays(DaysBefore);
    public DateTime Ends => PlayerCame.AddDays(Days);

    /// <summary>They are entered in order, and again from the first.</summary>
    public int Map => GamePlayUtils.TournamentMaps[((Number % GamePlayUtils.TournamentMaps.Count) + GamePlayUtils.TournamentMaps.Count) % GamePlayUtils.TournamentMaps.Count];

    int GrandNumber => (int)Math.Floor((double)Number / PerGrand);

    public string GroupOf(int band) => $"{Id}-{band}";

    /// <summary>One that came before, as if each had followed at once.</summary>
    public TournamentSession Earlier(int sessions) => new(Number - sessions, Began.AddDays(-sessions * (DaysBefore + Days)));
}
