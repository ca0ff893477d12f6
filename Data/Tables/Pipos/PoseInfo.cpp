#include "Data/Tables/Pipos/PoseInfo.h"

#include "Data/Tables/TableRules.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

void PoseInfo::Describe(Record<PoseInfo>& record) {
    record.Field("Animation", &PoseInfo::Animation).With(TV::PipoAnimationState());
    record.Field("Icon", &PoseInfo::Icon).With(TV::CataloguedSprite());
}

}
