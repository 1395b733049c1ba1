namespace Lampway;

/// <summary>Asks the world map to open the choice of heroes for a battle. Sent with <see cref="EventID.SelectMapWorldmap"/>.</summary>
public record WorldmapSelectMapData(int MapId, GameMode GameMode, DifficultyType DifficultyType);
