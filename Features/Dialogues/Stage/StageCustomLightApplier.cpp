/*
 * Lights three groups from the model at the current progress of the day, each with the direction
 * of its own sun. The static Light does the work for one place and needs no component, so it can
 * be called with any place, light and model.
 */
#include "Features/Dialogues/Stage/StageCustomLightApplier.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<StageCustomLightApplier> registeredStageCustomLightApplier;
}

void StageCustomLightApplier::Light(const Transform& place, const Transform& light, DayNightModel model) {
    // The model is a copy, so the turned angles do not reach the caller's one or the next place.
    model.EulerAngles = light.Rotation().EulerAngles();
    const CustomLighting lighting = model.ToCustomLighting();
    for (auto* renderer : place.Owner().GetComponentsInChildren<ICustomLightRenderer>()) {
        renderer->ApplyLighting(lighting);
    }
}

float StageCustomLightApplier::Progress() const {
    return _fixedDayNightTimeBehaviour ? _fixedDayNightTimeBehaviour->Progress() : _globalDayNightTime->Progress();
}

void StageCustomLightApplier::OnLateUpdate() {
    for (const Group* group : {&_left, &_right, &_center}) {
        // Only the root is checked: a group that has one needs its sun and its provider too.
        if (group->Root) Light(*group->Root, *group->Sun, group->DayNightModelProvider->Get(Progress()));
    }
}

void StageCustomLightApplier::Group::Describe(Record<Group>& record) {
    using Self = Group;
    record.Fields<&Self::Root, &Self::Sun, &Self::DayNightModelProvider>();
}

void StageCustomLightApplier::Describe(ComponentRecord<StageCustomLightApplier>& record) {
    using Self = StageCustomLightApplier;
    record.Fields<&Self::_left, &Self::_right, &Self::_center, &Self::_globalDayNightTime,
                  &Self::_fixedDayNightTimeBehaviour>();
}

}
