/*
 * Declares the two halves of the publishing interruption and the argument that passes between
 * them. The daemon reserves and the handler plays, and they share nothing but the argument.
 * OnReserved has to run before PlayAsync, because a handler that was given no blueprint reports a
 * full list.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Game/Interruptions/InterruptionManager.h"

// Tells the player that what he has built is for sale, or that it could not be.
namespace Nimb::Game {

class NewPublishedBlueprintNoticeOpener;

// The pointer is const, so what was reserved cannot be exchanged later, though the record behind
// it can still change.
struct NewPublishedBlueprintNotiInterruptionArg : InterruptionArgument {
    explicit NewPublishedBlueprintNotiInterruptionArg(std::shared_ptr<PublishedBlueprintRecord> blueprint)
        : Blueprint(std::move(blueprint)) {}
    // Null when the player's list was full.
    const std::shared_ptr<PublishedBlueprintRecord> Blueprint;
};

class NewPublishedBlueprintNotiInterruptionReserveDaemon : public Object {
public:
    NewPublishedBlueprintNotiInterruptionReserveDaemon(TransactionNotifier& notifier,
                                                       InterruptionManager& interruptions);

private:
    // Ties the listening to the life of the daemon. Its callback refers to the interruption
    // manager, which must live at least as long.
    Subscription _publishing;
};

class NewPublishedBlueprintNotiInterruptionHandler : public Object, public IInterruptionHandler {
public:
    struct Services {
        Model::GameEventBus& GameEventBus;
        NewPublishedBlueprintNoticeOpener& Notices;
        Network::StructureModelRecordRepo& Structures;
        Framework::InputIgnoreFlag& InputIgnoreFlag;
        Framework::ILoadingFlag& LoadingFlag;
        CommonPopupOpener& Popups;
        const BlueprintSettings& Settings;
    };

    explicit NewPublishedBlueprintNotiInterruptionHandler(const Services& services) : _services(services) {}

    void OnReserved(const SharedInterruptionArgument& argument) override;
    Task<> PlayAsync() override;

private:
    // Takes a share in the record, so that it lives until the notice is over.
    Task<> ShowAsync(std::shared_ptr<PublishedBlueprintRecord> blueprint);
    Task<> TellThatListIsFullAsync() const;

    // A reference to the bundle, not a copy: whoever makes the handler has to keep the bundle
    // alive as long as the handler.
    const Services& _services;
    std::shared_ptr<PublishedBlueprintRecord> _blueprint;
};

}
