#include "Features/Profiles/Own/Card/ProfileCardPoseSettings.h"

#include "Engine/Assets/AssetKind.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<ProfileCardPoseSettings> registeredProfileCardPoseSettings;
}

void ProfileCardPoseSettings::ProfilePose::Describe(Record<ProfilePose>& record) {
    record.Field<&ProfilePose::Pose>();
    record.Field<&ProfilePose::Frame>();
}

void ProfileCardPoseSettings::Describe(Record<ProfileCardPoseSettings>& record) {
    record.Field<&ProfileCardPoseSettings::Poses>();
}

}
