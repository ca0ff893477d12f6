#pragma once

#include <vector>

#include "Base/Types/PipoKeys.h"
#include "Base/Types/PipoTypes.h"
#include "Base/Types/ShopKeys.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// A row of the list of costumes.
struct CostumeItemScrollData {
    // Also tells the template of the row.
    enum class DataType { Title, Data };

    DataType Type = DataType::Data;
    PipoFashionPartType PartType{};
    // Empty where a part has no costumes.
    std::vector<CostumeItemKey> CostumeItemKeys;

    bool Has(CostumeItemKey key) const;
    bool operator==(const CostumeItemScrollData&) const = default;
};

}
