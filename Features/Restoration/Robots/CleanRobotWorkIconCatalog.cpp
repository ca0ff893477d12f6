/*
 * Looks up the sign for a kind of work in a list of rows loaded as settings, with a fallback for
 * kinds that have no row.
 */
#include "Features/Restoration/Robots/CleanRobotWorkIconCatalog.h"

#include <algorithm>

#include "Engine/Assets/AssetKind.h"
#include "Engine/Rendering/Sprite.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<CleanRobotWorkIconCatalog> registeredCleanRobotWorkIconCatalog;
}

Sprite* CleanRobotWorkIconCatalog::operator[](WorkStateType work) const {
    // Searched from the front, so the first row wins if a kind is listed twice. A row found with
    // an empty icon does not lead to the fallback.
    const auto found = std::ranges::find(_data, work, &Row::WorkType);
    return found == _data.end() ? _fallbackIcon.Get() : found->Icon.Get();
}

void CleanRobotWorkIconCatalog::Row::Describe(Record<Row>& record) {
    using Self = Row;
    record.Fields<&Self::WorkType, &Self::Icon>();
}

void CleanRobotWorkIconCatalog::Describe(Record<CleanRobotWorkIconCatalog>& record) {
    using Self = CleanRobotWorkIconCatalog;
    record.Fields<&Self::_data, &Self::_fallbackIcon>();
}

}
