/*
 * Fills the container with the data tables, the settings and the services built on them.
 * TableInstaller hands the registered types to TableLoadUtils and then binds single members of
 * GeneralSettings as services of their own. Those bindings hold just a member pointer and go
 * through GeneralSettings when they are resolved, so it must be bound in the same container by
 * then. JoinedTableInstaller is a separate step, which TableInstaller does not call.
 */
#include "Data/Tables/TableInstaller.h"

#include "Data/Tables/Abilities/AbilityTables.h"
#include "Data/Tables/Blocks/BlockPiecePriceTable.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/Buildings/BuildingTextRepo.h"
#include "Data/Tables/Events/EventTableContainer.h"
#include "Data/Tables/Items/ItemTable.h"
#include "Data/Tables/Market/MarketTables.h"
#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Data/Tables/Quests/QuestMemberTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Tables/Village/ResourcePropRichTable.h"
#include "Data/Tables/Village/TimePriceTables.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Data {

namespace {

// Where both overloads fit, the one for std::optional below wins as the more specialized, so an
// optional part is bound as T and not as optional<T>. The lambda spells out its return type
// because a deduced one would give a copy instead of the member itself.
template <class T>
Binding& Bind(Container& container, T GeneralSettings::* part) {
    return container.BindResolveSingle<T, GeneralSettings>(
        [part](GeneralSettings& settings) -> T& { return settings.*part; });
}

// There is nothing to find where the file leaves the part out.
template <class T>
Binding& Bind(Container& container, std::optional<T> GeneralSettings::* part) {
    // Registered under the key of T. The pointer already points to a T, so the cast to that key
    // returns it as it is.
    return container.Add(TypeName<T>(), {{KeyOf<T>(), [](void* found) { return found; }}},
                         [part](Container& from, const GivenArguments&) -> std::shared_ptr<void> {
                             std::optional<T>& found = from.Resolve<GeneralSettings>().*part;
                             // A shared_ptr with an empty owner keeps nothing alive: the value
                             // remains a part of GeneralSettings, which must outlive its users. An
                             // empty optional gives a null pointer.
                             return {std::shared_ptr<void>(), found ? &*found : nullptr};
                         });
}

}

void TableInstaller::InstallBindings(Container& container, ITableLoader& tableLoader) {
    // The loop takes references because the lambda in BindTable keeps one to the type, and one to
    // tableLoader, until the table is asked for. A copy made here would be gone by then.
    for (const TableType& type : TableTypeCollection::Items()) {
        TableLoadUtils::BindTable(container, tableLoader, type);
    }
    for (const TableType& type : SettingsTypeCollection::Items()) {
        TableLoadUtils::BindSettings(container, tableLoader, type);
    }
    GeneralSettingsPropertyInstaller::InstallBindings(container);
}

void JoinedTableInstaller::InstallBindings(Container& container) {
    // No TableType and no ITableLoader take part here; these are bound by their class alone.
    container.BindSingle<AbilityValueCalculator>();
    container.BindSingle<BlockPiecePriceTable>();
    container.BindSingle<BuildingTable>();
    container.BindSingle<BuildingTextRepo>();
    container.BindSingle<EventTableContainer>();
    container.BindSingle<ItemTable>();
    container.BindSingle<MarketItemSlotTable>();
    container.BindSingle<PerkPipoRichTable>();
    container.BindSingle<QuestMemberTableHelper>();
    container.BindSingle<ReplacementBlockTable>();
    container.BindSingle<ResourcePropRichTable>();
    container.BindSingle<TimePriceTable>();
}

void GeneralSettingsPropertyInstaller::InstallBindings(Container& container) {
    using S = GeneralSettings;
    // The id is a text of its own and here differs from the member's name. Whoever asks by id
    // needs exactly this text, and renaming the member does not change it.
    Bind(container, &S::MissingFixedPipoKey).WithId("MissingPipoPresetKey");
    Bind(container, &S::BuildModeEnableSpecialBuilding);
    Bind(container, &S::StreetObject);
    Bind(container, &S::VillageExplore);
    Bind(container, &S::BlueprintBuildMode).WithId("BlueprintBuildMode");
    Bind(container, &S::TutorialMode).WithId("TutorialMode");
    Bind(container, &S::MaxHelpRequestPerSegment).WithId("MaxHelpRequestPerSegment");
    Bind(container, &S::MaxHelpSkipCountPerDay).WithId("MaxHelpSkipCountPerDay");
    Bind(container, &S::BuildMode);
    Bind(container, &S::AttractionRenovation);
    Bind(container, &S::BlockPieceSupplyPeriodSec).WithId("BlockPieceSupplyPeriodSec");
    Bind(container, &S::BuildingAutoPlaceRange).WithId("BuildingAutoPlaceRange");
    Bind(container, &S::FirstStepDragGuideSettings);
    Bind(container, &S::BlockPiece);
    Bind(container, &S::GreenEssenceRequirement);
    Bind(container, &S::GreenEssenceVFXSettings);
    Bind(container, &S::NormalItemStackMaxCount).WithId("NormalItemStackMaxCount");
    Bind(container, &S::FunctionalItemStackMaxCount).WithId("FunctionalItemStackMaxCount");
    // Another id that differs from the name of its member.
    Bind(container, &S::RepresentativeImageDefaultResolution).WithId("RepresentativeImageResolution");
    Bind(container, &S::Tutorial);
    Bind(container, &S::AttractionStorageRequestRowCount).WithId("AttractionStorageRequestRowCount");
    Bind(container, &S::AttractionStorageMaxCount).WithId("AttractionStorageMaxCount");
    Bind(container, &S::DroneTaxi);
    Bind(container, &S::Building);
}

}
