/*
 * Keeps a village's clean robots and the work they do. Robots arrive from server messages or
 * through Add, which keeps them sorted by id and refuses duplicates. Changes go through the set,
 * which finds the robot by id, throws if there is none, and passes the change to the record.
 * Searches look at working robots and return pointers into the set's own storage, so these should
 * not be kept across an Add.
 */
#include "Model/Records/Village/CleanRobots.h"

#include <algorithm>

#include "Data/Tables/Settings/GeneralSettings.h"
#include "Model/Records/Wire/EnumPairs.h"
#include "Protocol/Entities/Site.pb.h"

namespace Nimb::Model {

namespace {

// Work types are paired by hand because the names do not all agree: HomeLevelUp is PlayerLevelUp
// on the server's side. A new type needs a row here.
constexpr std::pair<WorkStateType, Protocol::ProtoCleanRobotWorkType> workTypes[] = {
    {WorkStateType::Idle, Protocol::ProtoCleanRobotWorkType::Idle},
    {WorkStateType::SiteClean, Protocol::ProtoCleanRobotWorkType::SiteClean},
    {WorkStateType::HomeLevelUp, Protocol::ProtoCleanRobotWorkType::PlayerLevelUp},
    {WorkStateType::RestrictAreaClean, Protocol::ProtoCleanRobotWorkType::RestrictAreaClean},
};

}

// The message's times are in milliseconds. Completion is passed before start, as in SetWork.
CleanRobotRecord::CleanRobotRecord(const Protocol::ProtoCleanRobot& robot)
    : CleanRobotRecord(CleanRobotGuid(robot.robotid()), ToOwn(workTypes, robot.worktype(), "workType"),
                       robot.workvalue(), UtcTime(robot.completetimemillisec()), UtcTime(robot.starttimemillisec())) {}

// The work value is a bare number whose meaning depends on the type, so it is given out as a site
// only for SiteClean.
std::optional<VillageSiteIndex> CleanRobotRecord::GetSiteWorkValue() const {
    return _workType == WorkStateType::SiteClean ? std::optional(GetWorkValueAsVillageSiteIndex()) : std::nullopt;
}

// This takes the completion time first, but UpdateTime takes the start first. Both are UtcTime, so
// the compiler would not notice if they were swapped.
void CleanRobotRecord::SetWork(WorkStateType type, int value, UtcTime completeTime, UtcTime startTime) {
    _workType = type;
    _workValue = value;
    UpdateTime(startTime, completeTime);
}

// The type and value of the work stay as they are.
void CleanRobotRecord::UpdateTime(UtcTime startTime, UtcTime completeTime) {
    _startTime = startTime;
    _completeTime = completeTime;
}

// Reaching the maximum is already full: with a maximum of 3, a total of 3 leaves no room.
bool CleanRobotSetCountState::IsFull(const GeneralSettings& settings) const {
    return Total >= settings.CleanRobotMaxCount;
}

// Going through Add sorts the robots whatever their order in the message, and a repeated id
// throws.
CleanRobotRecordSet::CleanRobotRecordSet(const ProtoList<Protocol::ProtoCleanRobot>& robots) {
    for (const auto& robot : robots) Add(CleanRobotRecord(robot));
}

const CleanRobotRecord& CleanRobotRecordSet::operator[](CleanRobotGuid id) const {
    const auto found = std::ranges::find(_robots, id, &CleanRobotRecord::Id);
    if (found == _robots.end()) throw KeyNotFoundException("There is no clean robot " + id.ToString());
    return *found;
}

// The cast is sound because this method is not const, so the robots reached through it are not
// const either. It lets both ways of access share one search and one error.
CleanRobotRecord& CleanRobotRecordSet::Find(CleanRobotGuid id) { return const_cast<CleanRobotRecord&>((*this)[id]); }

int CleanRobotRecordSet::GetWorkCount() const {
    return static_cast<int>(std::ranges::count_if(_robots, &CleanRobotRecord::IsWork));
}

// Robots are sorted by id, so this is the working robot with the lowest id, or null.
const CleanRobotRecord* CleanRobotRecordSet::FirstOrDefault(WorkStateType type) const {
    const auto working = GetWorkCleanRobot(type);
    return working.empty() ? nullptr : working.front();
}

std::vector<const CleanRobotRecord*> CleanRobotRecordSet::GetWorkCleanRobot(WorkStateType type) const {
    std::vector<const CleanRobotRecord*> working;
    // The loop variable has to be a reference; with a copy, the stored pointers would not point
    // into the set.
    for (const CleanRobotRecord& robot : _robots) {
        if (robot.IsWork() && robot.WorkType() == type) working.push_back(&robot);
    }
    return working;
}

// Site and area numbers can coincide, so the type is compared as well: a robot cleaning area 7 is
// not an answer for site 7.
const CleanRobotRecord* CleanRobotRecordSet::FindWork(WorkStateType type, int value) const {
    for (const CleanRobotRecord* robot : GetWorkCleanRobot(type)) {
        if (robot->WorkValue() == value) return robot;
    }
    return nullptr;
}

const CleanRobotRecord* CleanRobotRecordSet::TryGetCleanRobotWorkInSite(VillageSiteIndex site) const {
    return FindWork(WorkStateType::SiteClean, site.GetValue());
}
const CleanRobotRecord* CleanRobotRecordSet::TryGetCleanRobotWorkInRestrictSite(RestrictAreaKey area) const {
    return FindWork(WorkStateType::RestrictAreaClean, area.GetValue());
}

void CleanRobotRecordSet::SetWork(CleanRobotGuid id, WorkStateType type, int value, UtcTime completeTime,
                                  UtcTime startTime) {
    // An unknown id throws before anything is changed.
    Find(id).SetWork(type, value, completeTime, startTime);
}
void CleanRobotRecordSet::SetIdle(CleanRobotGuid id) { Find(id).SetIdle(); }
void CleanRobotRecordSet::UpdateTime(CleanRobotGuid id, UtcTime startTime, UtcTime completeTime) {
    Find(id).UpdateTime(startTime, completeTime);
}

void CleanRobotRecordSet::Add(const CleanRobotRecord& robot) {
    // The binary search relies on the robots being sorted by id, and inserting at the place found
    // keeps them so. With ids 1 and 3, a new 2 finds the place of 3 and goes before it. A robot
    // with the same id could only stand at that place, so one comparison is enough to detect a
    // duplicate.
    const auto place = std::ranges::lower_bound(_robots, robot.Id(), {}, &CleanRobotRecord::Id);
    if (place != _robots.end() && place->Id() == robot.Id()) {
        throw ArgumentException("There already is a clean robot " + robot.Id().ToString());
    }
    _robots.insert(place, robot);
}

}
