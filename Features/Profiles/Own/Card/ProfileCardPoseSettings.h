#pragma once

#include <string>
#include <vector>

#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"

namespace Nimb::Game {

// How players can stand on their profile cards.
class ProfileCardPoseSettings : public Asset {
public:
    struct ProfilePose {
        // A state of the Pipo's animator, and the frame at which it is photographed.
        std::string Pose;
        int Frame = 0;

        static void Describe(Record<ProfilePose>& record);
    };

    std::vector<ProfilePose> Poses;

    static void Describe(Record<ProfileCardPoseSettings>& record);
};

}
