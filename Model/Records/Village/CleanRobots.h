#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Base/Types/CityKeys.h"
#include "Base/Types/UtcFromTo.h"
#include "Base/Types/VillageKeys.h"
#include "Model/Records/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"

// The robots that clean sites and raise the level of the home.
namespace Nimb::Model {

enum class WorkStateType { Idle, SiteClean, HomeLevelUp, RestrictAreaClean };

class CleanRobotRecord {
public:
    // Idle.
    explicit CleanRobotRecord(CleanRobotGuid id) : _id(id) {}
    CleanRobotRecord(CleanRobotGuid id, WorkStateType type, int value, UtcTime completeTime, UtcTime startTime)
        : _id(id) {
        SetWork(type, value, completeTime, startTime);
    }
    // Throws an ArgumentOutOfRangeException for work that the game does not know.
    explicit CleanRobotRecord(const Protocol::ProtoCleanRobot& robot);

    CleanRobotGuid Id() const { return _id; }
    WorkStateType WorkType() const { return _workType; }
    // The site or the restricted area that is cleaned. Other work has no value.
    int WorkValue() const { return _workValue; }
    VillageSiteIndex GetWorkValueAsVillageSiteIndex() const { return VillageSiteIndex(_workValue); }
    RestrictAreaKey GetWorkValueAsRestrictAreaKey() const { return RestrictAreaKey(_workValue); }
    std::optional<VillageSiteIndex> GetSiteWorkValue() const;

    UtcTime StartTime() const { return _startTime; }
    UtcTime CompleteTime() const { return _completeTime; }
    Base::UtcFromTo UtcFromTo() const {
        return IsWork() ? Base::UtcFromTo(_startTime, _completeTime) : Base::UtcFromTo();
    }
    bool IsWorkCompleted(UtcTime now) const { return _completeTime.IsPastThanOrSameMoment(now); }
    bool IsWork() const { return _workType != WorkStateType::Idle; }
    bool IsWorkSiteClean() const {
        return _workType == WorkStateType::SiteClean || _workType == WorkStateType::RestrictAreaClean;
    }

    void SetWork(WorkStateType type, int value, UtcTime completeTime, UtcTime startTime);
    void SetIdle() { SetWork(WorkStateType::Idle, -1, UtcTime(-1), UtcTime(-1)); }
    void UpdateTime(UtcTime startTime, UtcTime completeTime);

private:
    CleanRobotGuid _id;
    WorkStateType _workType = WorkStateType::Idle;
    int _workValue = 0;
    UtcTime _startTime;
    UtcTime _completeTime;
};

struct CleanRobotSetCountState {
    int Idle = 0;
    int Total = 0;

    bool HasIdle() const { return Idle > 0; }
    // "1 / 3"
    std::string ToDisplayString() const { return std::to_string(Idle) + " / " + std::to_string(Total); }
    bool IsFull(const GeneralSettings& settings) const;
    bool operator==(const CleanRobotSetCountState&) const = default;
};

// By their ids, which count on from 0. An id that is not there throws a KeyNotFoundException.
class CleanRobotRecordSet {
public:
    CleanRobotRecordSet() = default;
    // Throws an ArgumentException for an id that comes twice.
    explicit CleanRobotRecordSet(const ProtoList<Protocol::ProtoCleanRobot>& robots);

    int Count() const { return static_cast<int>(_robots.size()); }
    CleanRobotGuid NextRobotId() const { return CleanRobotGuid(Count()); }
    auto begin() const { return _robots.begin(); }
    auto end() const { return _robots.end(); }
    const CleanRobotRecord& operator[](CleanRobotGuid id) const;

    bool IsFullWork() const { return GetIdleCount() == 0; }
    int GetWorkCount() const;
    int GetIdleCount() const { return Count() - GetWorkCount(); }
    CleanRobotSetCountState ToCountState() const { return {GetIdleCount(), Count()}; }

    // Only of those that work. These return null when there is none.
    const CleanRobotRecord* FirstOrDefault(WorkStateType type) const;
    const CleanRobotRecord* TryGetCleanRobotWorkInSite(VillageSiteIndex site) const;
    const CleanRobotRecord* TryGetCleanRobotWorkInRestrictSite(RestrictAreaKey area) const;
    const CleanRobotRecord* TryGetCleanRobotWorkInLevelUp() const { return FirstOrDefault(WorkStateType::HomeLevelUp); }
    std::vector<const CleanRobotRecord*> GetWorkCleanRobot(WorkStateType type) const;

    void SetWork(CleanRobotGuid id, WorkStateType type, int value, UtcTime completeTime, UtcTime startTime);
    void SetIdle(CleanRobotGuid id);
    void UpdateTime(CleanRobotGuid id, UtcTime startTime, UtcTime completeTime);
    // Throws an ArgumentException for an id that is there already.
    void Add(const CleanRobotRecord& robot);

private:
    CleanRobotRecord& Find(CleanRobotGuid id);
    const CleanRobotRecord* FindWork(WorkStateType type, int value) const;

    std::vector<CleanRobotRecord> _robots;
};

}
