#pragma once

#include <vector>

#include "Engine/Objects/ComponentRecord.h"
#include "Game/Hud/Fwd.h"

// Objects that are shown as others are. They follow from the first time that they are shown themselves.
namespace Nimb::Game {

class FollowActive : public Component {
public:
    void OnAwake() override;
    static void Describe(ComponentRecord<FollowActive>& record);

private:
    Handle<SceneObject> _target;
};

class FollowActiveOfTargets : public Component {
public:
    void OnAwake() override;
    static void Describe(ComponentRecord<FollowActiveOfTargets>& record);

protected:
    bool IsAnyActive() const;
    bool AreAllActive() const;
    virtual void Apply() = 0;

private:
    std::vector<Handle<SceneObject>> _targets;
};

// Shown while any of them is.
class FollowActiveMultiTarget : public FollowActiveOfTargets {
    void Apply() override { Owner().SetActive(IsAnyActive()); }
};

// Shown while none of them is.
class FollowInverseActiveMultiTarget : public FollowActiveOfTargets {
    void Apply() override { Owner().SetActive(!IsAnyActive()); }
};

// Shown while all of them are. Otherwise others are shown in its place.
class FollowActiveAllMultiTarget : public FollowActiveOfTargets {
public:
    static void Describe(ComponentRecord<FollowActiveAllMultiTarget>& record);

private:
    void Apply() override;

    std::vector<Handle<SceneObject>> _disableTargets;
};

}
