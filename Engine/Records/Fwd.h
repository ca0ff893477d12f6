/*
 * Forward declarations, enough for headers that use these types by reference.
 */
#pragma once

#include "Engine/Core/Fwd.h"

namespace Nimb::Engine {

class JsonReader;
class JsonWriter;
struct RecordType;
struct ValueType;

template <class T>
class Record;

}
