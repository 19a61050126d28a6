/*
 * Derives a person's child from Id and Level, so the same person at the same level gets the same
 * child again with nothing stored. Each turn of the child's row draws one choice of that turn's
 * type, which sets an index, adds to PromDic or does both. Nature and spells follow once the turns
 * are done.
 */
using ResultType = Shared.ChildResult.ResultType;

namespace LocalServer;

// the others bring up a child each, as chance had it
public sealed partial class Person
{
    static readonly ILookup<ResultType, ChildResult> choices = Table<ChildResult>.Rows.Values.ToLookup(choice => choice.Type);

    /// <summary>None before both parents can be close friends.</summary>
    public ChildData? Child
    {
        get
        {
            if (Level < GameConstUtils.module_format)
                return null;
            var row = Table<Child>.Rows.Values.ElementAt(Id % Table<Child>.Rows.Count);
            var child = new ChildData(row)
            {
                Level = Table<ChildLevelUp>.Rows.Values.Last(step => step.Level <= Level - Id % 12).Level, // some are further behind
                PetList = [-1, -1, -1],
                PromDic = Children.Newborn(),
            };
            for (var turn = 0; turn < row.StepCount; turn++)
            {
                // With a StepCount of 5 the types run Birth, Disposition, Normal, Normal, Fate.
                var type =
                    turn == 0 ? ResultType.Birth
                    : turn == 1 ? ResultType.Disposition
                    : turn == row.StepCount - 1 ? ResultType.Fate
                    : ResultType.Normal;
                var choice = Chosen([.. choices[type]], turn);
                if (type == ResultType.Birth)
                    child.BirthIdx = choice.Idx;
                if (type == ResultType.Disposition)
                    child.DispositionIdx = choice.Idx;
                // The else belongs to Fate alone, so Birth and Disposition add to PromDic too.
                // With a Prop of 2500, a draw below .25 gives the full amount, any other half of
                // it.
                if (type == ResultType.Fate)
                    child.FateIdx = choice.Idx;
                else
                    foreach (var (kind, more) in choice.Misc.Zip(choice.PromMisc))
                        Form((PromType)kind, Draw.Unit(Id, turn, 1) * 10_000 < choice.Prop ? more : more / 2);
            }
            // StepCount is one past the last turn, so nature has a draw number that no choice
            // used.
            var nature = Chosen([.. Table<ChildNature>.Rows.Values], row.StepCount);
            child.NatureIdx = nature.Idx;
            foreach (var (kind, more) in nature.Misc.Zip(nature.Value))
                Form(kind, more);
            // The order depends on Id and matters, as room is checked anew before each spell.
            foreach (var spell in Children.Families.OrderBy(family => Draw.Mix(Id, family)).Select(family => Table<Spell>.Get(family)!))
                if (child.HasRoomFor(spell))
                    child.SpellList.Add(spell.Idx);
            return child;

            T Chosen<T>(List<T> from, int turn) => from[(int)(Draw.Mix(Id, turn) % (ulong)from.Count)];
            void Form(PromType kind, int more) => child.PromDic[kind] = child.PromDic.GetValueOrDefault(kind) + more;
        }
    }
}
