namespace Lampway;

/// <summary>The rules of the tournament, normally from the server. They are empty until they have arrived.</summary>
public class TournamentConfig
{
    [Kept] public int version;

    /// <summary>Versions of the game: 100 is 1.0.0. The lowest in the list and all later ones may take part; with an empty list, none.</summary>
    public List<int> valid_version = [];

    public Season season = new();
    public Player player = new();
    public Energy energy = new();
    public Score score = new();
    public GrandReward grand_reward = new();

    /// <summary>Limits the values in this object, so that no price is below 0 and no score gets too large.</summary>
    public TournamentConfig Tidy()
    {
        const int Most = 10_000;
        energy.max = Math.Clamp(energy.max, 0, Most);
        energy.usage_per_play = Math.Clamp(energy.usage_per_play, 0, Most);
        energy.price = Math.Clamp(energy.price, 0, Most);
        score.score_per_second_call_wave_early = Math.Clamp(score.score_per_second_call_wave_early, 0, Most);
        foreach (var (enemy, points) in score.enemy_score.ToList())
            score.enemy_score[enemy] = Math.Clamp(points, 0, Most);
        foreach (var reward in season.rewards.Values.Concat(grand_reward.rewards.Values).SelectMany(rewards => rewards))
            reward.quantity = Math.Clamp(reward.quantity, 0, Amounts.Most);
        return this;
    }

    /// <summary>The id of the map for the next tournament battle. It is 0 if the server's is out of range, or isn't known yet.</summary>
    public int GetMapId() => player.map_to_play >= 0 && player.map_to_play < BaseData.Instance.configData.TournamentMaxNumberMap ? player.map_to_play : 0;

    public void SaveData() => World.Current.Settings.Set(PlayerPrefsConstants.TOURNAMENT_CONFIG_DATA, RecordJson.Write(this));

    /// <summary>The rewards for a single session of the tournament, which players know as a season.</summary>
    public class Season
    {
        /// <summary>The rewards for each league: gems, crystals and medals, in this order.</summary>
        public Dictionary<int, List<Reward>> rewards = [];
    }

    public class Player
    {
        /// <summary>How many power-ups, of all kinds together, can be used in a battle.</summary>
        public int max_item_usage;

        /// <summary>The id of the current session's map, once the player has opened the tournament.</summary>
        public int map_to_play;
    }

    public class Energy
    {
        /// <summary>The amount up to which the player's energy is filled each day.</summary>
        public int max;
        public int usage_per_play;

        /// <summary>The price of one energy, in gems.</summary>
        public int price;
    }

    /// <summary>How many points a tournament battle gives for each kill, and for each second by which a wave is called early.</summary>
    public class Score
    {
        public int score_per_second_call_wave_early;

        /// <summary>The points for each kill, by the enemy's id.</summary>
        public Dictionary<int, int> enemy_score = [];

        public int Of(int enemy) => enemy_score.GetValueOrDefault(enemy);
    }

    /// <summary>The rewards for a grand season.</summary>
    public class GrandReward
    {
        /// <summary>The percentage at which each range of places ends, from the third tier on. Only for display.</summary>
        public List<int> rate = [];

        /// <summary>The rewards for each tier of places, of which 0 is the first place: gems and crystals, in this order.</summary>
        public Dictionary<int, List<Reward>> rewards = [];
    }

    public class Reward
    {
        public int id, type, quantity;

        /// <summary>The rewards as items, without those that have a quantity of 0.</summary>
        public static List<BaseItem> ItemsOf(IEnumerable<Reward>? rewards) =>
            [.. (rewards ?? []).Where(it => it.quantity > 0).Select(it => new BaseItem(it.id, it.quantity, (ItemType)it.type))];
    }
}
