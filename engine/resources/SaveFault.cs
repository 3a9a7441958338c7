namespace Wordtug.Engine;

/// <summary>Why a file cannot be saved.</summary>
public enum SaveFault
{
    None,

    /// <summary>The file is there and could not be read. It may be healthy, so it is never replaced.</summary>
    Unreadable,

    /// <summary>Neither the file nor its backup is sound. Both stay in place until they are given up.</summary>
    Damaged,

    DiskFull,

    /// <summary>The folder or the whole disk may only be read.</summary>
    WriteProtected,

    /// <summary>Writing failed for any other reason.</summary>
    DiskError,
}
