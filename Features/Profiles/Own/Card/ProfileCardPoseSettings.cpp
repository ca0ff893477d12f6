/*
 * Registers the pose settings and describes their fields, so that the list of poses and the frame
 * of each can be read from an asset.
 */
#include "Features/Profiles/Own/Card/ProfileCardPoseSettings.h"

#include "Engine/Assets/AssetKind.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<ProfileCardPoseSettings> registeredProfileCardPoseSettings;
}

void ProfileCardPoseSettings::ProfilePose::Describe(Record<ProfilePose>& record) {
    using Self = ProfilePose;
    record.Fields<&Self::Pose, &Self::Frame>();
}

void ProfileCardPoseSettings::Describe(Record<ProfileCardPoseSettings>& record) {
    record.Fields<&ProfileCardPoseSettings::Poses>();
}

}
