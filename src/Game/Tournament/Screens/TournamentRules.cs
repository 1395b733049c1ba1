namespace Lampway;

/// <summary>How the tournament goes, to read.</summary>
public class TournamentRules : SceneController;
