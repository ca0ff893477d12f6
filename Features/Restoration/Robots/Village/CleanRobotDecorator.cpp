/*
 * Puts a pooled pin over each robot at work and keeps it in step with the robot records. Decorate
 * makes pins for work already under way; afterwards the start, finish and time commands create,
 * return or reload them. Undecorate ends the subscriptions and gives the pins back. A click looks
 * the robot up again and opens what suits its kind of work.
 */
#include "Features/Restoration/Robots/Village/CleanRobotDecorator.h"

#include "Base/Records/PinGroupKey.h"
#include "Base/Time/ClockUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Restoration/Robots/CleanRobotUIInfoProvider.h"
#include "Features/Restoration/Sites/ISiteCleanFlowForResourceProp.h"
#include "Framework/Pins/PinGroupRegistry.h"
#include "Game/Gains/EffectPools.h"
#include "Game/Openers/Buildings.h"
#include "Game/Previews/Bubbles/BuildingBubbles.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<CleanRobotDecorator> registeredCleanRobotDecorator;
}

void CleanRobotDecorator::Decorate() {
    _pinGroupRegistry->Register(Owner(), PinGroupKey::CleanRobotPin);
    _subscriptions += _transactionNotifier->Subscribe<StartWorkCleanRobotCommand>(
        [this](const auto& command) { CreatePin((*_cleanRobotRecordSet)[command.Record.Id()]); });
    _subscriptions += _transactionNotifier->Subscribe<FinishWorkCleanRobotCommand>(
        [this](const auto& command) { ReturnPin(command.CleanRobotId); });
    _subscriptions += _transactionNotifier->Subscribe<UpdateCleanRobotTimeCommand>([this](const auto& command) {
        const CleanRobotGuid robot = command.CleanRobotId;
        // The robot must already have a pin here, as the handle is followed without the check that
        // ReturnPin makes.
        LoadContentsPin(*_activePins[robot], (*_cleanRobotRecordSet)[robot], CompleteTween::Shown);
    });
    // Work that began earlier sends no start command to the new subscriptions, so its pins are
    // made here.
    for (const CleanRobotRecord& robot : *_cleanRobotRecordSet) {
        if (robot.IsWork()) CreatePin(robot);
    }
}

void CleanRobotDecorator::Undecorate() {
    // Goes first, so that no command can borrow a new pin while the old ones are being returned.
    _subscriptions.Dispose();
    _pinGroupRegistry->Unregister(Owner());
    for (const CleanRobotRecord& robot : *_cleanRobotRecordSet) ReturnPin(robot.Id());
}

void CleanRobotDecorator::CreatePin(const CleanRobotRecord& robot) {
    CleanRobotPin& pin = *_pools->CleanRobotPinPool.Borrow(&GetTransform()).GetComponent<CleanRobotPin>();
    const Vector3 place = _cleanRobotUIInfoProvider->GetWorkPositionInCell(robot);
    pin.GetTransform().SetLocalPosition({place.x, AnyBuildingBubbles::Height, place.z});
    pin.SetOnClick([this](CleanRobotGuid id) { HandleOnClick(id); });
    pin.Owner().SetActive(true);
    _activePins.Set(robot.Id(), pin);
    LoadContentsPin(pin, robot, CompleteTween::Skipped);
}

void CleanRobotDecorator::LoadContentsPin(CleanRobotPin& pin, const CleanRobotRecord& robot,
                                          CompleteTween completeTween) {
    // The work type is tested first, so the site information is not asked for a robot on other
    // work, such as HomeLevelUp. The pin gets an icon just for SiteClean work whose site is not
    // cleanable, and null otherwise.
    const bool isCollecting = robot.WorkType() == WorkStateType::SiteClean &&
                              !_cleanRobotUIInfoProvider->GetInfoForSiteClean(robot).IsCleanable();
    pin.LoadContents(robot, isCollecting ? _cleanRobotUIInfoProvider->GetIcon(robot) : nullptr, completeTween);
}

void CleanRobotDecorator::ReturnPin(CleanRobotGuid robot) {
    const Handle<CleanRobotPin>* pin = _activePins.Find(robot);
    // Two tests: the robot may have no entry, and the handle of an entry may be empty.
    if (pin && *pin) {
        (*pin)->Purge();
        _pools->CleanRobotPinPool.Return((*pin)->Owner());
    }
    _activePins.Remove(robot);
}

void CleanRobotDecorator::HandleOnClick(CleanRobotGuid id) {
    const CleanRobotRecord& robot = (*_cleanRobotRecordSet)[id];
    // Every other kind of work takes the second branch, where its value is read as a site index.
    if (robot.WorkType() == WorkStateType::HomeLevelUp) {
        _earthRestoreCenterPopupOpener->OpenAsync(false);
    } else {
        _siteCleanFlowForResourceProp->StartAsync(_cleanRobotUIInfoProvider->GetWorkValueAsVillageSiteIndex(robot),
                                                  ClockUtils::Now(*_clock));
    }
}

void CleanRobotDecorator::Describe(ComponentRecord<CleanRobotDecorator>& record) {
    using Self = CleanRobotDecorator;
    record.Injects<&Self::_pools, &Self::_pinGroupRegistry, &Self::_transactionNotifier, &Self::_cleanRobotRecordSet,
                   &Self::_cleanRobotUIInfoProvider, &Self::_clock, &Self::_earthRestoreCenterPopupOpener,
                   &Self::_siteCleanFlowForResourceProp>();
}

}
