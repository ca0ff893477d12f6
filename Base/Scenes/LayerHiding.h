#pragma once

#include "Base/Scenes/HideFlag.h"
#include "Base/Types/Flags.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"

// Screens that cover everything spare the world behind them.
namespace Nimb::Base {

enum class PinRootType {
    None = 0,
    MyVillage = 1,
    CommonVillage = 2,
    VillageExplore = 4,
    PipoControlModeBubble = 8,
    VillageScaffold = 16,
    SimpleInteraction = 32,
    // What else the pin camera shows.
    CanvasPin = 64
};
template <>
inline constexpr bool IsFlags<PinRootType> = true;

// Hides what is pinned to places of the world.
struct IPinRootHider {
    virtual ~IPinRootHider() = default;
    virtual void SetAllHide(const FlagOwner& key) = 0;
    virtual void UnsetAllHide(const FlagOwner& key) = 0;
    // Both take the same groups that stay as they are.
    virtual void SetHideExcept(const FlagOwner& key, PinRootType) { SetAllHide(key); }
    virtual void UnsetHideExcept(const FlagOwner& key, PinRootType) { UnsetAllHide(key); }
    // Empty while all pins can be seen.
    virtual std::string HiddenBy() const = 0;
};

Subscription Hold(IPinRootHider& pins, const FlagOwner& owner, PinRootType except = PinRootType::None);

// Hides the world while it is enabled.
class WorldCameraHideBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<WorldCameraHideBehaviour>& record);

private:
    Optional<WorldCameraHideFlag> _flag;
};

class LayerHideBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<LayerHideBehaviour>& record);

private:
    bool _hideWorld = false;
    bool _hidePin = false;
    Optional<WorldCameraHideFlag> _worldCameraHideFlag;
    Optional<IPinRootHider> _pinRootHideManager;
};

}
