#pragma once

#include <array>
#include <string>

#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Object.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Values are bits.
enum class SceneObjectModType { None = 0, Deactivate = 1 };

struct SceneObjectMod {
    bool IsValid() const { return Type != SceneObjectModType::None; }

    SceneObjectModType Type = SceneObjectModType::None;
};

// Changes objects by their ids for as long as it is told to, also those that come later or come back.
class SceneObjectModder : public Object {
public:
    explicit SceneObjectModder(const SceneObjectRegistry& registry) : _registry(registry) {}

    void Add(const std::string& id, SceneObjectMod mod);
    void Remove(const std::string& id, SceneObjectModType type);
    // Listens to SceneObjectEventBus::OnChangeRegisteredState.
    void HandleChangeRegisteredState(const std::string& id, SceneObject& object, bool isAdded, bool isDestroying);

    // Both throw an ArgumentOutOfRangeException for an unknown type.
    static void ApplyModification(SceneObject& object, SceneObjectMod mod);
    static void EraseModification(SceneObject& object, SceneObjectMod mod);
    // The place of the type's bit.
    static int ToArrayIndex(SceneObjectModType type);

private:
    using Mods = std::array<SceneObjectMod, 1>;

    static SceneObjectMod& SlotOf(Mods& mods, SceneObjectModType type);

    const SceneObjectRegistry& _registry;
    Dictionary<std::string, Mods> _mods;
};

}
