#include "Data/Tables/Pipos/PoseInfo.h"

#include "Data/Tables/TableRules.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

void PoseInfo::Describe(Record<PoseInfo>& record) {
    record.Field<&PoseInfo::Animation>().With(TV::PipoAnimationState());
    record.Field<&PoseInfo::Icon>().With(TV::CataloguedSprite());
}

}
