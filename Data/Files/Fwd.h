/*
 * Declares the path types and opens Engine and Base to Data.
 */
#pragma once

#include "Base/Types/Fwd.h"

namespace Nimb::Data {

using namespace Engine;
using namespace Base;

class PathTranslator;
struct JsonFileDescriptor;

}
