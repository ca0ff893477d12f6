#pragma once

#include "Engine/Objects/SceneObject.h"
#include "World/DayNight/Model/DayNightModelProviders.h"
#include "World/DayNight/Time/DayNightTime.h"

namespace Nimb::Game {

// Lights people who stand outside of dialogues as a dialogue does: each of three places by a sun of its own.
class StageCustomLightApplier : public Component {
public:
    // Gives all that is seen below the place the model's colours, from where the light points.
    static void Light(const Transform& place, const Transform& light, DayNightModel model);

    void OnLateUpdate() override;
    static void Describe(ComponentRecord<StageCustomLightApplier>& record);

private:
    struct Group {
        // A group without one is left out.
        Handle<Transform> Root;
        Handle<Transform> Sun;
        Handle<DayNightModelProviderBase> DayNightModelProvider;

        static void Describe(Record<Group>& record);
    };
    float Progress() const;

    Group _left, _right, _center;
    Handle<GlobalDayNightTime> _globalDayNightTime;
    // Goes before the other one.
    Handle<FixedDayNightTimeBehaviour> _fixedDayNightTimeBehaviour;
};

}
