/*
 * Declares a shared base for timing a game mode and one class for each kind of activity. The base
 * owns the steps: it registers when constructed, takes the start time when the mode starts,
 * accepts a type through Set, and calls the virtual Log on exit. A derived class supplies the
 * identity of what is played and decides in Log what to send. It must also call Unregister there,
 * as the base does not.
 */
#pragma once

#include "Data/Preferences/ForceQuittedContentsInfoLogRegistry.h"
#include "Engine/Core/DateTime.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Analytics/ContentsPlay/ContentsInfoLogger.h"
#include "Game/Modes/IGameModePlugin.h"
#include "Model/Events/Fwd.h"

// Tell how long a mode was played, and how that ended. While one lives, the play stands in a registry on the device, so
// that one which ends with the process is told at the next start.
//     container.BindInterfacesSingle<GameModePlugIn_RenovateAttractionLog>().WithArguments(segment.Guid);
namespace Nimb::Game {

// Whoever ends an activity says how. The last word counts.
struct IContentsCustomDetailTypeApplier {
    virtual ~IContentsCustomDetailTypeApplier() = default;
    virtual void Set(ContentsCustomDetailType type) = 0;
};

// Kept apart from the type interface, so that code which knows of a help bot or a skip needs
// nothing else of the plugin.
struct IBuildAttractionLogParameterApplier {
    virtual ~IBuildAttractionLogParameterApplier() = default;
    virtual void SetHelpBot() = 0;
    virtual void Skip() = 0;
};

// Classes that offer more than these two interfaces declare their own Interfaces list, which hides
// this one and therefore has to repeat its entries.
class GameModePlugIn_ContentsInfoLogBase : public Object,
                                           public IGameModePlugin,
                                           public IContentsCustomDetailTypeApplier {
public:
    using Interfaces = Types<IGameModePlugin, IContentsCustomDetailTypeApplier>;

    // Replaces the time of construction, so loading before the start is not counted.
    void OnBeforeGameModeStart() override { _startTime = DateTime::UtcNow(); }
    void OnAfterGameModeExit() override;
    // Only stores the value. It takes effect at the exit, and some derived classes then report a
    // fixed type instead.
    void Set(ContentsCustomDetailType type) override { _type = type; }

protected:
    GameModePlugIn_ContentsInfoLogBase(ForceQuittedContentsInfoLogRegistry& registry, ContentsInfoLogType registered,
                                       const std::optional<Guid>& content = {});
    // May be called again with another argument while the play goes on, as the build plugin does
    // when its detail changes.
    void Register(const std::string& argument = {});
    // Removes by kind of activity alone, without the content or the argument.
    void Unregister() { _registry.Remove(_registered); }
    // Called once for each exit of the mode. An implementation that returns without Unregister
    // leaves the play in the registry, which city rating does on purpose between the modes of a
    // round.
    virtual void Log(Milliseconds playTime, ContentsCustomDetailType type) = 0;

    // A start that failed ends as well.
    DateTime _startTime = DateTime::UtcNow();
    // Goes out as an empty string if nobody sets it and the derived class does not choose a type
    // itself.
    ContentsCustomDetailType _type = ContentsCustomDetailType::None;

private:
    // Not owned, so the registry has to outlive the plugin.
    ForceQuittedContentsInfoLogRegistry& _registry;
    const ContentsInfoLogType _registered;
    // Empty for an activity without a subject of its own, such as editing the village.
    const std::optional<Guid> _content;
};

class GameModePlugIn_CreateBlueprintLog : public GameModePlugIn_ContentsInfoLogBase {
public:
    GameModePlugIn_CreateBlueprintLog(ForceQuittedContentsInfoLogRegistry& registry, const SegmentGuid& segment);

private:
    void Log(Milliseconds playTime, ContentsCustomDetailType type) override;

    const SegmentGuid _segment;
};

class GameModePlugIn_BuildAttractionLog : public GameModePlugIn_ContentsInfoLogBase,
                                          public IBuildAttractionLogParameterApplier {
public:
    using Interfaces = Types<IGameModePlugin, IContentsCustomDetailTypeApplier, IBuildAttractionLogParameterApplier>;

    GameModePlugIn_BuildAttractionLog(ForceQuittedContentsInfoLogRegistry& registry, const SegmentGuid& segment);
    void SetHelpBot() override;
    void Skip() override;

private:
    void Log(Milliseconds playTime, ContentsCustomDetailType type) override;

    const SegmentGuid _segment;
    // Both flags start as false and are never taken back, so the detail can only grow.
    BuildAttractionDetail _detail;
};

class GameModePlugIn_RenovateAttractionLog : public GameModePlugIn_ContentsInfoLogBase {
public:
    GameModePlugIn_RenovateAttractionLog(ForceQuittedContentsInfoLogRegistry& registry, const SegmentGuid& segment);

private:
    void Log(Milliseconds playTime, ContentsCustomDetailType type) override;

    const SegmentGuid _segment;
};

class GameModePlugIn_VillageEditLog : public GameModePlugIn_ContentsInfoLogBase {
public:
    explicit GameModePlugIn_VillageEditLog(ForceQuittedContentsInfoLogRegistry& registry);

private:
    void Log(Milliseconds playTime, ContentsCustomDetailType type) override;
};

// Players rate three villages in a row, each in a mode of its own. The round is told after the third.
class GameModePlugIn_CityRatingLog : public GameModePlugIn_ContentsInfoLogBase {
public:
    GameModePlugIn_CityRatingLog(ForceQuittedContentsInfoLogRegistry& registry, const CityRatingGroupGuid& group,
                                 SessionDataStore& session, int profileIndex);
    void OnBeforeGameModeStart() override;

private:
    // Ignores both arguments: the time is measured over the whole round, and the type is Complete.
    void Log(Milliseconds playTime, ContentsCustomDetailType type) override;

    const CityRatingGroupGuid _group;
    // Carries the start of the round from one plugin to the next, since each of the three modes
    // has its own.
    SessionDataStore& _session;
    // Counts from 0. Its remainder by 3 gives the place within the round, and 2 is the last.
    const int _profileIndex;
};

// Decides the play count that is reported: 1 for First, 0 for Again.
enum class CityTourRun { First, Again };

// Whoever starts the tour leaves the time in the session.
class GameModePlugIn_CityTourLog : public GameModePlugIn_ContentsInfoLogBase {
public:
    GameModePlugIn_CityTourLog(ForceQuittedContentsInfoLogRegistry& registry, const CityTourEntryGuid& entry,
                               SessionDataStore& session, CityTourRun run);
    void OnBeforeGameModeStart() override;

private:
    void Log(Milliseconds playTime, ContentsCustomDetailType type) override;

    const CityTourEntryGuid _entry;
    SessionDataStore& _session;
    const CityTourRun _run;
};

// Counts only when something was saved, or still is to be.
class GameModePlugIn_PlayMapEditLog : public GameModePlugIn_ContentsInfoLogBase, public IDisposable {
public:
    using Interfaces = Types<IGameModePlugin, IContentsCustomDetailTypeApplier, IDisposable>;

    GameModePlugIn_PlayMapEditLog(ForceQuittedContentsInfoLogRegistry& registry, TransactionNotifier& notifier,
                                  const PlayMapGuid& map);
    // Should follow the state of the editor: false once nothing is left to save, so that an
    // untouched map is not reported.
    void SetEdited(bool isEdited) { _edited = isEdited; }
    // Ends the subscription, whose handler writes to this object and must not run after it is
    // gone.
    void Dispose() override { _saved.Dispose(); }

private:
    void Log(Milliseconds playTime, ContentsCustomDetailType type) override;

    const PlayMapGuid _map;
    bool _edited = false;
    // Stands last, so it is destroyed before the other members of this class.
    Subscription _saved;
};

class GameModePlugIn_MultiPlayLog : public GameModePlugIn_ContentsInfoLogBase {
public:
    GameModePlugIn_MultiPlayLog(ForceQuittedContentsInfoLogRegistry& registry, const PlayRoomGuid& room);

private:
    void Log(Milliseconds playTime, ContentsCustomDetailType type) override;

    const PlayRoomGuid _room;
};

}
