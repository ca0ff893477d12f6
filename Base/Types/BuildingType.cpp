/*
 * Sorts building keys into kinds by their first letter. GetBuildingType names the kind or throws,
 * while the other functions each answer one question and return false for a key that does not fit.
 */
#include "Base/Types/BuildingType.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base::BuildingKeyUtils {

namespace {

constexpr DebugLogger buildingKeyUtilsLogger{"BuildingKeyUtils"};

}

BuildingType GetBuildingType(BuildingKey key) {
    // An empty key turns into '\0', which matches no case and so ends in the exception, since
    // front() must not be called on an empty text.
    switch (key.IsNullOrEmpty() ? '\0' : key.Text().front()) {
        case 'H':
        case 'p': return BuildingType::Special;
        case 'r': return BuildingType::Residence;
        case 's': return BuildingType::Shop;
        case 'b':
            buildingKeyUtilsLogger.Error("샌드박스는 더이상 사용되지 않습니다. 어트랙션으로 취급합니다.");
            return BuildingType::Attraction;
        case 'a': return BuildingType::Attraction;
        default: throw Exception("처리되지 않은 빌딩키입니다: " + key.ToString());
    }
}

bool IsResidence(BuildingKey key) { return key.Text().starts_with('r'); }
bool IsShop(BuildingKey key) { return key.Text().starts_with('s'); }
bool IsAttraction(BuildingKey key) { return key.Text().starts_with('a'); }
bool IsHome(BuildingKey key) { return key == BuildingKeys::Home; }
// Beside 'p' only the exact Home key counts here, whereas GetBuildingType takes any key that
// begins with 'H'.
bool IsSpecial(BuildingKey key) { return key.Text().starts_with('p') || IsHome(key); }

}
