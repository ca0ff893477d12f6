#include <gmock/gmock.h>
#include <unistd.h>

#include <filesystem>
#include <set>

#include "Base/Records/VillageLayout.h"
#include "Base/Scenes/DisplaySignals.h"
#include "Base/Time/Calendar.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Preferences/UserPreferenceInstaller.h"
#include "Data/Tables/Abilities/AbilityTables.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/Tests/TablesOfTest.h"
#include "Data/Tables/Village/IRestrictAreaChecker.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Platform/Paths.h"
#include "Engine/Platform/PlayerPreferences.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Committers/IActiveEventMissions.h"
#include "Model/Events/FollowUserUpdateCache.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Caches.h"
#include "Model/Records/RecordCollection.h"

namespace Nimb::Model {

namespace {

// What other layers bring to the scene.
struct Others : IStructureModelCache,
                IArchivedAttractionCache,
                IAttractionInfoCache,
                IAttractionAltBlockCache,
                IActiveEventMissions,
                IRestrictAreaChecker {
    std::shared_ptr<const StructureModelRecord> Add(BlueprintGuid, const BuildingBlueprint&) override {
        return nullptr;
    }
    void AddLocalRecord(std::shared_ptr<ArchivedAttractionRecord>) override {}
    void Remove(SegmentGuid) override {}
    void UpdateLastEditedTime(SegmentGuid, UtcTime) override {}
    void IncreaseGift(SegmentGuid, BlockKey) override {}
    void DecreaseGift(SegmentGuid, std::span<const BlockKey>) override {}
    std::vector<EventMissionTarget> Find(PlayEventType, std::optional<AccumulatedPropertySubKey>) const override {
        return {};
    }
    std::optional<RestrictAreaKey> TryGetRestrictArea(VillageSiteIndex) const override { return {}; }
    ResourcePropKey GetCorePropKey(RestrictAreaKey) const override { return {}; }
    VillageSiteIndex GetCorePropSiteIndex(RestrictAreaKey) const override { return {}; }
};

// A scene with everything that the main scene binds for them.
class EveryCommitter : public testing::Test {
protected:
    EveryCommitter() {
        // The folder is made and set as the data path before anything is installed, so that
        // preferences do not end up in the real place.
        std::filesystem::create_directories(folder);
        Paths::SetPersistentData(folder);
        signals.Declare<UIGreenEssenceChangedSignal>(WithoutSubscriber::IsSilent);
        container.BindSingle(signals);
        container.BindSingle(events);
        container.BindSingle(follows);
        container.BindSingle(calendar);
        container.BindSingle(layout);
        container.BindSingle<IClock>(clock);
        container.BindSingle<AbilityValueCalculator>();
        BindOthers();
        TableInstaller::InstallBindings(container, tables);
        // The user's Mid has to be the one that the destructor deletes preferences for.
        RecordCollectionInstaller::InstallBindings(
            container, RecordCollection::CreateEmpty(UserRecord(Mid("me"), "", Level(1), {}, {})));
        UserPreferenceInstaller::InstallBindings(container);
    }
    ~EveryCommitter() override {
        // The order matters: the container is disposed while the objects bound to it still exist,
        // then the preferences are deleted, and the folder goes last.
        container.Dispose();
        PreferenceCollection::TryDelete(Mid("me"));
        PlayerPreferences::DeleteAll();
        std::filesystem::remove_all(folder);
    }

    // One object serves six interfaces. Each is bound by its own type, because committers ask for
    // the interface and not for Others.
    void BindOthers() {
        container.BindSingle<IStructureModelCache>(others);
        container.BindSingle<IArchivedAttractionCache>(others);
        container.BindSingle<IAttractionInfoCache>(others);
        container.BindSingle<IAttractionAltBlockCache>(others);
        container.BindSingle<IActiveEventMissions>(others);
        container.BindSingle<IRestrictAreaChecker>(others);
    }
    static VillageLayout EmptyLayout() {
        // Lists and index maps are given as empty values instead of being left out, so that Bake
        // has something to work on.
        VillageLayoutSerde file{.Sites = std::vector<SiteLayout>(), .SiteGroups = std::vector<SiteGroupLayout>()};
        // The assignment runs from right to left and gives all four maps the same empty value.
        file.AdjacentSiteIndexMap = file.AdjacentSiteGroupIndexMap = file.SiteGroupIncludeSiteIndexMap =
            file.AdjacentSiteBySiteGroupIndexMap = VillageLayoutSerde::IndexMap();
        return file.Bake();
    }

    // The process id keeps test processes that run at the same time out of each other's folder.
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("lumaret-every-committer-" + std::to_string(getpid()));
    TablesOfTest tables;
    Others others;
    SignalBus signals;
    GameEventBus events;
    FollowUserUpdateCache follows;
    // Members are built in the order of declaration. The calendar takes the clock, so the clock
    // must stay above it.
    FixedClock clock{UtcTime(1)};
    Calendar calendar{clock, GameDateConverter::CreateBasePST()};
    VillageLayout layout = EmptyLayout();
    // Stays last, so that it is destroyed before the objects bound to it.
    Container container;
};

}

TEST_F(EveryCommitter, FindsWhatItNeedsAndHasItsCommandsForItself) {
    std::set<std::type_index> commands;
    for (const CreateCommitter create : AllCommitters()) {
        // Nothing here keeps the created committer, and the methods point back to it. Only their
        // type and name are read, and they must not be called.
        for (const CommitMethod& method : create(container)->IterateCommitMethods()) {
            // The set refuses a type it already has, and second is then false. The command's name
            // in the message tells which one has two methods.
            EXPECT_TRUE(commands.insert(method.CommandType).second) << method.CommandName;
        }
    }
    // The number of distinct command types. It has to be changed along with any command that gains
    // or loses its commit method, and it also notices a committer that is no longer registered.
    EXPECT_EQ(197U, commands.size());
}

}
