/*
 * Keeps one scene for each robot on site cleaning and moves it through Start, Ing and Complete.
 * Show replaces the scene and sets a timed call for Start and Ing; that call leads to
 * ShowProgress, which picks the next stage from the record and the clock and calls Show again.
 * Commands enter the same cycle: a start shows the arrival, a time update moves the end or
 * completes the work, and a finish removes the scene.
 */
#include "Features/Restoration/Robots/Village/CleanRobotLongTakeDecorator.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Timelines/Director.h"
#include "Features/Restoration/Robots/CleanRobotUIInfoProvider.h"
#include "Model/Events/ActiveFlags.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<CleanRobotLongTakeDecorator> registeredCleanRobotLongTakeDecorator;
}

void CleanRobotLongTakeDecorator::Decorate() {
    _visibleFlag->SetShow(*this);
    _subscriptions += _transactionNotifier->Subscribe<StartWorkCleanRobotCommand>([this](const auto& command) {
        const CleanRobotRecord& robot = (*_cleanRobotRecordSet)[command.Record.Id()];
        if (robot.IsWorkSiteClean()) Show(robot, LongTakeType::Start);
    });
    _subscriptions += _transactionNotifier->Subscribe<FinishWorkCleanRobotCommand>(
        [this](const auto& command) { Remove(command.CleanRobotId); });
    _subscriptions += _transactionNotifier->Subscribe<UpdateCleanRobotTimeCommand>(
        [this](const auto& command) { HandleUpdateTime(command.CleanRobotId); });
    // Robots already at work by now skip the arrival and go straight to Ing or Complete.
    for (const CleanRobotRecord& robot : *_cleanRobotRecordSet) {
        if (robot.IsWorkSiteClean()) ShowProgress(robot.Id());
    }
}

void CleanRobotLongTakeDecorator::Undecorate() {
    _subscriptions.Dispose();
    _visibleFlag->UnsetShow(*this);
    while (!_longTakes.empty()) Remove(_longTakes.begin()->first);
}

void CleanRobotLongTakeDecorator::Show(const CleanRobotRecord& robot, LongTakeType type) {
    // Clears the robot's old entry; emplace below would otherwise keep it and leave the new scene
    // outside the map.
    Remove(robot.Id());
    SceneObject& scene = Templates::Instantiate(*_catalog->GetLongTake(GetCleanType(robot), type), &GetTransform());
    scene.GetTransform().SetLocalPosition(_cleanRobotUIInfoProvider->GetWorkPositionInCell(robot));
    _longTakes.emplace(robot.Id(), LongTake{type, scene, TimedCall(*this)});
    // Comes after the entry is in the map, since ShowProgressAt finds it with at, which throws
    // when the key is missing.
    if (type == LongTakeType::Ing) ShowProgressAt(robot.Id(), robot.CompleteTime());
    if (type != LongTakeType::Start) return;
    // The arrival lasts as long as its timeline: a Duration of 2.5 seconds gives 2500
    // milliseconds, added to the scheduler's present time.
    const auto arrival = Milliseconds::FromSeconds(static_cast<float>(scene.GetComponent<Director>()->Duration()));
    ShowProgressAt(robot.Id(), _scheduler->Now() + arrival);
}

void CleanRobotLongTakeDecorator::ShowProgressAt(CleanRobotGuid robot, UtcTime time) {
    // Captures the id and not the record or the entry, because ShowProgress looks the record up
    // afresh and Show replaces the entry.
    _longTakes.at(robot).End.Set(*_scheduler, time, [=, this] { ShowProgress(robot); });
}

void CleanRobotLongTakeDecorator::ShowProgress(CleanRobotGuid id) {
    const CleanRobotRecord& robot = (*_cleanRobotRecordSet)[id];
    Show(robot, robot.IsWorkCompleted(_scheduler->Now()) ? LongTakeType::Complete : LongTakeType::Ing);
}

void CleanRobotLongTakeDecorator::HandleUpdateTime(CleanRobotGuid id) {
    const CleanRobotRecord& robot = (*_cleanRobotRecordSet)[id];
    if (!robot.IsWorkSiteClean()) return;
    // Work that the update has brought to its end shows Complete at once, even when the robot is
    // still in Start.
    if (robot.IsWorkCompleted(_scheduler->Now())) return ShowProgress(id);
    // One that is still on its way sees the time when it gets there.
    if (_longTakes.at(id).Type == LongTakeType::Ing) ShowProgressAt(id, robot.CompleteTime());
}

void CleanRobotLongTakeDecorator::Remove(CleanRobotGuid robot) {
    const auto shown = _longTakes.find(robot);
    if (shown == _longTakes.end()) return;
    Destroy(shown->second.Scene.Get());
    _longTakes.erase(shown);
}

CleanType CleanRobotLongTakeDecorator::GetCleanType(const CleanRobotRecord& robot) const {
    // Tested first, so the site information is not asked for restricted areas.
    if (robot.WorkType() == WorkStateType::RestrictAreaClean) return CleanType::RestrictArea;
    const bool isCleanable = _cleanRobotUIInfoProvider->GetInfoForSiteClean(robot).IsCleanable();
    return isCleanable ? CleanType::Site : CleanType::ResourceProp;
}

void CleanRobotLongTakeDecorator::Describe(ComponentRecord<CleanRobotLongTakeDecorator>& record) {
    using Self = CleanRobotLongTakeDecorator;
    record.Injects<&Self::_catalog, &Self::_transactionNotifier, &Self::_cleanRobotRecordSet,
                   &Self::_cleanRobotUIInfoProvider, &Self::_visibleFlag, &Self::_scheduler>();
}

}
