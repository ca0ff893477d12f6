#pragma once

#include "Base/Geometry/Continent.h"
#include "Data/Files/Fwd.h"

namespace Nimb::Data {

// The continents of the downloaded data, which must outlive them. Asking for one whose file is missing throws a
// FileNotFoundException.
ContinentRepo MakeContinentRepo(const PathTranslator& pathTranslator);

}
