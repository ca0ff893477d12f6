/*
 * Requires a pose to name a Pipo animation state and an icon from the sprite catalogue.
 */
#include "Data/Tables/Pipos/PoseInfo.h"

#include "Data/Tables/TableRules.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

void PoseInfo::Describe(Record<PoseInfo>& record) {
    using Self = PoseInfo;
    record.Field<&Self::Animation>().With(TV::PipoAnimationState());
    record.Field<&Self::Icon>().With(TV::CataloguedSprite());
}

}
