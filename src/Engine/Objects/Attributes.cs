namespace Engine;

/// <summary>A private field that copies carry, as they carry every public one.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StoredAttribute : Attribute;

/// <summary>A public field that only play sets: copies start without it. On a type: so are all fields of it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class NotStoredAttribute : Attribute;

/// <summary>A saver writes this field, so an author may give it another value where the thing is placed.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeptBySavesAttribute : Attribute;

/// <summary>The content check refuses a thing that leaves this field empty.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NeededAttribute : Attribute;

/// <summary>This component's steps run before those of all others.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RunsFirstAttribute : Attribute;
