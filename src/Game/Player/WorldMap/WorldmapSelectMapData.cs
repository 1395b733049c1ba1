namespace Lampway;

/// <summary>Asks the world map to begin that battle: sent with <see cref="EventID.SelectMapWorldmap"/>.</summary>
public record WorldmapSelectMapData(int MapId, GameMode GameMode, DifficultyType DifficultyType);
