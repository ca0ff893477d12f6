#pragma once

#include <functional>
#include <memory>
#include <variant>

#include "Base/Types/VillageKeys.h"
#include "Data/Tables/Guides/GuideTables.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/Dialogues/Fwd.h"

namespace Nimb::Framework {
class PopupStack;
class SceneObjectRegistry;
class SceneObjectResolverRegistry;
}

namespace Nimb::Game {

// World is a point on the ground, and WorldUI a part of the interface that floats over the world.
enum class TouchGuideTargetLayer { World, UI, WorldUI };

// What the player is to tap.
struct TouchGuideTarget {
    TouchGuideTargetLayer Layer = TouchGuideTargetLayer::World;
    Vector3 Position;
    Vector3 Offset;
    // An object of the interface, a building or a site.
    std::variant<Handle<SceneObject>, std::shared_ptr<SegmentRecord>, VillageSiteIndex> Payload;
    // It is only seen from nearby, where the camera is already.
    bool IsNearby = false;
};

// There is nothing to point at, and that is fine.
struct TouchGuideSkipException : Exception {
    using Exception::Exception;
};

struct ITouchGuideTargetResolver {
    virtual ~ITouchGuideTargetResolver() = default;
    // What lies behind a popup can be pressed once the player has closed that. Ends as soon as nobody needs it any
    // more.
    virtual Task<> WaitForPopupsAsync(TouchGuideTargetInfo target, std::function<bool()> isNeeded) = 0;
    // Waits for what is still to come, until it is cancelled.
    virtual Task<TouchGuideTarget> ResolveAsync(TouchGuideInfo touchGuideInfo, CancellationToken token) = 0;
};

class TouchGuideTargetResolver : public Object, public ITouchGuideTargetResolver {
public:
    using Interfaces = Types<ITouchGuideTargetResolver>;

    TouchGuideTargetResolver(const ICoordTranslator& coordTranslator,
                             const Framework::SceneObjectRegistry& sceneObjectRegistry,
                             Framework::SceneObjectResolverRegistry& sceneObjectResolverRegistry,
                             const VillageRecord& villageRecord, const VillageLayout& villageLayout,
                             const ICurrentGameMode& currentGameMode, const Framework::PopupStack& popupStack)
        : _coordTranslator(coordTranslator),
          _sceneObjectRegistry(sceneObjectRegistry),
          _sceneObjectResolverRegistry(sceneObjectResolverRegistry),
          _villageRecord(villageRecord),
          _villageLayout(villageLayout),
          _currentGameMode(currentGameMode),
          _popupStack(popupStack) {}

    Task<> WaitForPopupsAsync(TouchGuideTargetInfo target, std::function<bool()> isNeeded) override;
    Task<TouchGuideTarget> ResolveAsync(TouchGuideInfo touchGuideInfo, CancellationToken token) override;

private:
    bool IsBehindPopup(const TouchGuideTargetInfo& target) const;
    // Whether the player is where it can be.
    bool IsNear(const TouchGuideTargetInfo& target) const;
    SceneObject* FindActive(const std::string& id) const;
    Task<TouchGuideTarget> WaitForObjectAsync(TouchGuideInfo touchGuideInfo, CancellationToken token);
    Task<TouchGuideTarget> ResolveObjectAsync(TouchGuideInfo touchGuideInfo, CancellationToken token);

    void RequireMyVillage(const TouchGuideInfo& touchGuideInfo, std::string_view message) const;
    TouchGuideTarget CreateWorldTarget(const CMeter2& place, const TouchGuideInfo& touchGuideInfo) const;
    // By a key, or by the key of any building of its type and the place among them, oldest first.
    std::shared_ptr<SegmentRecord> FindBuilding(const std::string& id) const;
    const SiteLayout& GetNearestCleanableResourceProp(ResourcePropKey propKey) const;

    const ICoordTranslator& _coordTranslator;
    const Framework::SceneObjectRegistry& _sceneObjectRegistry;
    Framework::SceneObjectResolverRegistry& _sceneObjectResolverRegistry;
    const VillageRecord& _villageRecord;
    const VillageLayout& _villageLayout;
    const ICurrentGameMode& _currentGameMode;
    const Framework::PopupStack& _popupStack;
};

}
