namespace Lampway;

/// <summary>Tells the world map to start a battle. Sent with <see cref="EventID.SelectMapWorldmap"/>.</summary>
public record WorldmapSelectMapData(int MapId, GameMode GameMode, DifficultyType DifficultyType);
