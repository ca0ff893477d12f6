#pragma once

#include <functional>
#include <optional>

#include "Base/Scenes/Fwd.h"
#include "Base/Types/ObjectStackFlag.h"
#include "Engine/Objects/Component.h"

namespace Nimb::Base {

// Its target is active or not, as whoever came last wants it.
class ActiveStack {
public:
    ActiveStack(SceneObject& target, bool defaultActive);
    ActiveStack(SceneObjectGroup& target, bool defaultActive);
    // Enables and disables it.
    ActiveStack(Component& target, bool defaultActive);

    void Set(const FlagOwner& key, bool active);
    void Unset(const FlagOwner& key);
    bool IsActive() const { return _flag.Peek().value_or(_defaultActive); }
    // After others have changed the target.
    void Apply() const { _apply(IsActive()); }

private:
    // Does nothing once the target is gone.
    std::function<void(bool)> _apply;
    ObjectStackFlag<> _flag;
    bool _defaultActive;
};

// For its own object.
class ActiveStackBehaviour : public Component {
public:
    void Set(const FlagOwner& key, bool active);
    void Unset(const FlagOwner& key);

    void OnAwake() override;
    static void Describe(ComponentRecord<ActiveStackBehaviour>& record);

private:
    bool _defaultActive = false;
    std::optional<ActiveStack> _activeStack;
};

}
