namespace Client;

/// <summary>
/// What was fetched for earlier versions of the game, and no start reads any more. It goes when a game starts. Where
/// another runs with the same profile, which may be an earlier version, it stays for a later start.
/// </summary>
sealed class OldFiles : IDisposable
{
    /// <summary>Open in every game that runs.</summary>
    readonly FileStream running;

    /// <param name="version">of the program; what lower ones had is old</param>
    /// <param name="hasOldBundles">those of this version came for another package</param>
    public OldFiles(double version, bool hasOldBundles)
    {
        var mark = Path.Combine(FileUtils.PersistentDataPurePath, "running");
        try
        {
            using var alone = new FileStream(mark, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            Delete(version, hasOldBundles);
        }
        catch (IOException) { } // another runs
        running = Open(mark);
    }

    static FileStream Open(string mark)
    {
        for (var tries = 100; ; tries--)
            try
            {
                return new(mark, FileMode.OpenOrCreate, FileAccess.Read, FileShare.Read);
            }
            catch (IOException) when (tries > 0)
            {
                Thread.Sleep(50); // another starts, and deletes at this moment
            }
    }

    static void Delete(double version, bool hasOldBundles)
    {
        if (hasOldBundles)
            FileBaseUtils.DeleteDirectory(AssetUpdate.Folder);
        if (!Directory.Exists(FileBaseUtils.PersistentDataPath))
            return;
        foreach (var folder in Directory.GetDirectories(FileBaseUtils.PersistentDataPath))
            if (double.TryParse(Path.GetFileName(folder), out var old) && old < version)
                FileBaseUtils.DeleteDirectory(folder);
        LoadDllHelper.DeleteOld();
    }

    public void Dispose() => running.Dispose();
}
