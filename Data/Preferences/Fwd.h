/*
 * Declares the preference types ahead, so that headers can refer to them without including the
 * table and database code.
 */
#pragma once

#include "Base/Time/Fwd.h"
#include "Engine/Injection/Fwd.h"

namespace Nimb::Data {

using namespace Engine;
using namespace Base;

class EntryTable;
class PreferenceCollection;
class PreferenceDatabase;
class SqliteConnection;
class SqliteStatement;

template <class Entry>
class MarkRegistry;
template <class Entry>
class PrefTable;

/* The alias does not instantiate the template, so the entry may stay incomplete here. */
struct UpdateBlockGroupEntry;
using UpdateBlockGroupRegistry = MarkRegistry<UpdateBlockGroupEntry>;

}
