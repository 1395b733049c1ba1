namespace Lampway;

/// <summary>What the server decides about the tournament. Until its settings have arrived all is empty, and nobody may take part.</summary>
public class TournamentConfig
{
    [Kept] public int version;

    /// <summary>Versions without their dots, the oldest of which is the oldest that may take part. Without any, nobody may.</summary>
    public List<int> valid_version = [];

    public Season season = new();
    public Player player = new();
    public Energy energy = new();
    public Score score = new();
    public GrandReward grand_reward = new();

    /// <summary>Whatever the server says, nothing costs less than nothing, and no score outgrows its number.</summary>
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

    /// <summary>The map of the next battle; the first, if the server names one that it doesn't have.</summary>
    public int GetMapId() => player.map_to_play >= 0 && player.map_to_play < BaseData.Instance.configData.TournamentMaxNumberMap ? player.map_to_play : 0;

    public void SaveData() => World.Current.Settings.Set(PlayerPrefsConstants.TOURNAMENT_CONFIG_DATA, RecordJson.Write(this));

    /// <summary>What the end of a session pays.</summary>
    public class Season
    {
        /// <summary>By league: gems, crystals and medals, in this order.</summary>
        public Dictionary<int, List<Reward>> rewards = [];
    }

    public class Player
    {
        /// <summary>How many power-ups a battle may use.</summary>
        public int max_item_usage;

        /// <summary>Of the running session.</summary>
        public int map_to_play;
    }

    public class Energy
    {
        /// <summary>Given anew each day.</summary>
        public int max;
        public int usage_per_play;

        /// <summary>In gems, for one.</summary>
        public int price;
    }

    /// <summary>What a battle's points are made of.</summary>
    public class Score
    {
        public int score_per_second_call_wave_early;

        /// <summary>For each kill, by the enemy's id.</summary>
        public Dictionary<int, int> enemy_score = [];

        public int Of(int enemy) => enemy_score.GetValueOrDefault(enemy);
    }

    /// <summary>What the end of a grand season pays.</summary>
    public class GrandReward
    {
        /// <summary>The last percent of each band of places, from the third tier on, for whoever reads about them.</summary>
        public List<int> rate = [];

        /// <summary>By tier, from the first place down: gems and crystals, in this order.</summary>
        public Dictionary<int, List<Reward>> rewards = [];
    }

    public class Reward
    {
        public int id, type, quantity;

        /// <summary>Of what is listed with a quantity of 0 there is none.</summary>
        public static List<BaseItem> ItemsOf(IEnumerable<Reward>? rewards) =>
            [.. (rewards ?? []).Where(it => it.quantity > 0).Select(it => new BaseItem(it.id, it.quantity, (ItemType)it.type))];
    }
}
