#pragma once

#include <vector>

#include "Base/Scenes/Fwd.h"
#include "Engine/Objects/Component.h"

namespace Nimb::Base {

// Switches several objects together.
class SceneObjectGroup : public Component {
public:
    void SetActive(bool value);
    // By their own flags.
    bool IsAllActive() const;

    static void Describe(ComponentRecord<SceneObjectGroup>& record);

private:
    std::vector<Handle<SceneObject>> _members;
};

}
