/*
 * Finds the scene template for a kind of work and a stage: the kind picks a row and the stage
 * picks a handle in it.
 */
#include "Features/Restoration/Robots/Village/CleanRobotSiteCleanLongTakeCatalog.h"

#include <algorithm>

#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<CleanRobotSiteCleanLongTakeCatalog> registeredCleanRobotSiteCleanLongTakeCatalog;
}

const Handle<SceneObject>& CleanRobotSiteCleanLongTakeCatalog::GetLongTake(CleanType cleanType,
                                                                           LongTakeType longTakeType) const {
    const auto found = std::ranges::find(_data, cleanType, &Row::WorkType);
    // The fallback stands in for a whole row, so a handle left empty in a found row is returned as
    // it is. Here row refers into the catalogue and copies nothing, so the returned reference
    // stays valid after the call.
    const Row& row = found == _data.end() ? _fallback : *found;
    switch (longTakeType) {
        case LongTakeType::Start: return row.Start;
        case LongTakeType::Ing: return row.Ing;
        case LongTakeType::Complete: return row.Complete;
    }
    // Reached when the value is none of the three named stages, as a cast number could be.
    throw ArgumentOutOfRangeException("LongTakeType");
}

void CleanRobotSiteCleanLongTakeCatalog::Row::Describe(Record<Row>& record) {
    using Self = Row;
    record.Fields<&Self::WorkType, &Self::Start, &Self::Ing, &Self::Complete>();
}

void CleanRobotSiteCleanLongTakeCatalog::Describe(Record<CleanRobotSiteCleanLongTakeCatalog>& record) {
    using Self = CleanRobotSiteCleanLongTakeCatalog;
    record.Fields<&Self::_data, &Self::_fallback>();
}

}
