using System.Collections;

namespace Engine;

/// <summary>Replaces the objects of one scene by those of another. What hangs at the root and survives stays.</summary>
public static class Scenes
{
    static readonly Dictionary<string, Action<SceneObject>> builders = [];

    public static string Current { get; private set; } = "";

    /// <summary>What a scene holds at its start.</summary>
    public static void Add(string name, Action<SceneObject> build) => builders[name] = build;

    /// <summary>Opens the first scene at once.</summary>
    public static void Start(string name)
    {
        Current = name;
        builders[name](Stage.Current.Root);
    }

    public sealed class Loading : IOperation
    {
        public bool Done { get; internal set; }
        public float Progress { get; internal set; }
    }

    /// <summary>Done when the old objects are gone and the new ones stand.</summary>
    public static Loading Load(string name)
    {
        var loading = new Loading();
        if (!builders.TryGetValue(name, out var build))
        {
            Log.Error($"no scene '{name}'");
            loading.Done = true;
            return loading;
        }
        var worker = new SceneObject("SceneLoader", null) { Survives = true };
        worker.Add<Worker>().Run(Steps());
        return loading;

        IEnumerator Steps()
        {
            yield return null;
            loading.Progress = .5f;
            foreach (var o in Stage.Current.Root.Children.ToArray())
                if (!o.Survives)
                    o.Remove();
            yield return null;
            loading.Progress = .9f;
            Current = name;
            build(Stage.Current.Root);
            yield return null;
            loading.Progress = 1;
            loading.Done = true;
            worker.Remove();
        }
    }

    sealed class Worker : Component;
}
