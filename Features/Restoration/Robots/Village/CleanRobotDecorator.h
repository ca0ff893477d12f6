/*
 * Declares a component that ties pins to working robots by id. Decorate and Undecorate bracket its
 * use: pins and subscriptions gathered from the first on are given up in the second, and in
 * between transaction commands and clicks drive the private methods.
 */
#pragma once

#include "Base/Types/CityKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Game/Previews/Bubbles/CleanRobotPin.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"

namespace Nimb::Framework {
class PinGroupRegistry;
}

namespace Nimb::Game {

struct PinPoolCollection;

// The pins over the robots that work in the player's village.
class CleanRobotDecorator : public Component, public IMyVillageDecorator {
public:
    void Decorate() override;
    void Undecorate() override;
    static void Describe(ComponentRecord<CleanRobotDecorator>& record);

private:
    void CreatePin(const CleanRobotRecord& robot);
    // Serves new pins and time updates alike; completeTween is Skipped for a new pin and Shown for
    // an update.
    void LoadContentsPin(CleanRobotPin& pin, const CleanRobotRecord& robot, CompleteTween completeTween);
    void ReturnPin(CleanRobotGuid robot);
    void HandleOnClick(CleanRobotGuid robot);

    const PinPoolCollection* _pools = nullptr;
    Framework::PinGroupRegistry* _pinGroupRegistry = nullptr;
    TransactionNotifier* _transactionNotifier = nullptr;
    const CleanRobotRecordSet* _cleanRobotRecordSet = nullptr;
    const CleanRobotUIInfoProvider* _cleanRobotUIInfoProvider = nullptr;
    const IClock* _clock = nullptr;
    // These need the camera, which comes after the decorators.
    Later<IEarthRestoreCenterPopupOpener> _earthRestoreCenterPopupOpener;
    Later<ISiteCleanFlowForResourceProp> _siteCleanFlowForResourceProp;

    // The pins are borrowed, so an entry leaves through ReturnPin, which gives the pin back to the
    // pool before it drops the entry.
    Dictionary<CleanRobotGuid, Handle<CleanRobotPin>> _activePins;
    Subscriptions _subscriptions;
};

}
