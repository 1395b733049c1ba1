namespace Lampway.Desktop;

/// <summary>Draws letters and their outlines into small pages.</summary>
sealed class Glyphs : IGlyphs;
