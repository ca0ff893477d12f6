/*
 * Collects the validators that register themselves and finds one by the type that it checks.
 */
#include "Data/Tables/TableValidators.h"

#include <algorithm>
#include <vector>

namespace Nimb::Data {

namespace {

std::vector<std::unique_ptr<ITableTypeValidator>>& All() {
    // Built on first use, as registrations may run during static initialization.
    static std::vector<std::unique_ptr<ITableTypeValidator>> validators;
    return validators;
}

}

const ITableTypeValidator* FindTypeValidator(const std::type_info& type) {
    // With two validators for one type, the first registered wins.
    const auto found = std::ranges::find_if(All(), [&](const auto& validator) { return validator->Type() == type; });
    return found == All().end() ? nullptr : found->get();
}

void AddTypeValidator(std::unique_ptr<ITableTypeValidator> validator) { All().push_back(std::move(validator)); }

}
