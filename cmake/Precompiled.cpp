// Holds one of the precompiled headers that modules share.
