#pragma once

#include "Base/Types/AcquisitionGuide.h"
#include "Data/Tables/TableValidators.h"

namespace Nimb::Data {

// Whether the places where players are sent exist.
class AcquisitionGuideValidator : public TableTypeValidator<AcquisitionGuide> {
public:
    // Whether a type needs to say which place it means. Others must not.
    static bool ValueRequired(AcquisitionGuideType type);

    std::string PassDesc() const override { return "AcquisitionGuide 형식이 올바릅니다."; }
    void ValidateTyped(const AcquisitionGuide& guide, ICachedLoader& cachedLoader,
                       std::string_view json) const override;
};

}
