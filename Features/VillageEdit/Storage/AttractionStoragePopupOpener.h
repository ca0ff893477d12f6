/*
 * Declares the ways in which the scene meets the attraction storage. An opener gives the popup, an
 * action lets a scene object open it, and a button component shows a badge when the storage is
 * full. The action and the button get what they need by injection, so they work only after the
 * container has filled their fields.
 */
#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Core/Object.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Framework {
class PopupOpener;
}
namespace Nimb::Network {
struct IArchivedAttractionRepo;
}

namespace Nimb::Game {

struct IAttractionStoragePopupOpener {
    virtual ~IAttractionStoragePopupOpener() = default;
    // Gives the popup, once there is something to show.
    virtual Task<SceneObject*> OpenAsync() = 0;
};

class AttractionStoragePopupOpener : public Object, public IAttractionStoragePopupOpener {
public:
    using Interfaces = Types<IAttractionStoragePopupOpener>;

    AttractionStoragePopupOpener(Container& container, Framework::PopupOpener& popupOpener,
                                 Network::IArchivedAttractionRepo& storage)
        : _container(container), _popupOpener(popupOpener), _storage(storage) {}

    // Completes after the popup has been opened and filled with its first contents.
    Task<SceneObject*> OpenAsync() override;

private:
    Container& _container;
    Framework::PopupOpener& _popupOpener;
    Network::IArchivedAttractionRepo& _storage;
};

// A building in the hand is put down meanwhile.
class OpenAttractionStoragePopupActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<OpenAttractionStoragePopupActionBehaviour>& record);

private:
    Task<> OpenAsync();

    // Without an opener Execute does nothing.
    Optional<IAttractionStoragePopupOpener> _opener;
    Optional<VillageEditModeEventBus> _eventBus;
    OneFlow _opening;
};

// Marks a storage that has no room left.
class UIAttractionStorageButtonBehaviour : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UIAttractionStorageButtonBehaviour>& record);

private:
    Handle<SceneObject> _fullBadge;
    // The class and not IArchivedAttractionRepo, because the badge needs its count event and its
    // check for fullness.
    VillageEditModeArchiveAttractionRecordRepo* _storage = nullptr;
    // The subscribed lambda captures this, so the subscription is kept as a member and ends with
    // the component.
    Subscription _counting;
};

}
