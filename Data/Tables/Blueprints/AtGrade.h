#pragma once

#include <string>
#include <vector>

#include "Base/Collections/Lists.h"
#include "Data/Tables/Fwd.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Data {

// From a list that has a value for each grade of blueprints. Throws an IndexOutOfRangeException for any other grade.
template <class T>
const T& AtGrade(const std::vector<T>& byGrade, int grade) {
    if (const T* value = TryGet(byGrade, grade)) return *value;
    throw IndexOutOfRangeException("Blueprint grade " + std::to_string(grade));
}

}
