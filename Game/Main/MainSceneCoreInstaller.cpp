/*
 * Fills the main scene's container with its basic services, in an order that later steps depend
 * on: data and looks first, then the player's records, the network, the accounts and the
 * preferences. Several steps resolve a service at once and pass it on, so it must be available by
 * then. LoginResult, NetworkServices and the asset bundles have to be there for that.
 */
#include "Game/Main/MainSceneCoreInstaller.h"

#include "Data/Files/PatchDataPath.h"
#include "Data/Files/PathTranslator.h"
#include "Data/Preferences/UserPreferenceIO.h"
#include "Data/Preferences/UserPreferenceInstaller.h"
#include "Data/Structures/StructureInstaller.h"
#include "Data/Tables/Blocks/BlockCustomColliderTable.h"
#include "Data/Tables/Blocks/BlockTemplateTable.h"
#include "Data/Tables/GeneralTableContainer.h"
#include "Data/Tables/Rewards/RewardItemDetails.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Tables/Village/Continents.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Framework/Assets/AssetBundlesForMainScene.h"
#include "Framework/Assets/AssetInstaller.h"
#include "Game/Accounts/AccountInstaller.h"
#include "Model/Records/Blueprints/SegmentRoughHeightCalculator.h"
#include "Model/Records/RecordCollection.h"
#include "Network/Login/NetworkServices.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Game {

namespace {

// They come with the models of the blocks.
template <class Table>
Table& FindBlockTable() {
    // One empty table for each type is used when the catalog has none, so callers get a valid
    // reference either way. Being static, it outlives any container that refers to it.
    static Table none;
    Table* const table = AssetCatalog::Instance().Find<Table>(TypeName<Table>());
    return table ? *table : none;
}

}

void DataServicesInstaller::InstallBindings(Container& container) {
    StructureInstaller::InstallBindings(container, PatchDataPath::GetDirectory());
    // Bound before the next line, which resolves the loader to install the tables.
    container.BindSingle<TableLoader>();
    TableInstaller::InstallBindings(container, container.Resolve<TableLoader>());
    JoinedTableInstaller::InstallBindings(container);
    GeneralTableContainer::InstallBindings(container, FindBlockTable<BlockTemplateTable>(),
                                           FindBlockTable<BlockCustomColliderTable>());
    RewardItemDetails::InstallBindings(container);
    container.BindSingle<SegmentRoughHeightCalculator>();
    // The repo is made here and not on demand, so PathTranslator must already be resolvable.
    container.BindValue(MakeContinentRepo(container.Resolve<PathTranslator>()));
}

void BasicServicesInstaller::InstallBindings(Container& container) {
    const auto& bundles = container.Resolve<Framework::AssetBundlesForMainScene>();
    Framework::AssetInstaller::InstallBindings(container, bundles);
    Framework::AssetInstaller::InstallSettings(container);
    // The factory may run long after this function returns. It captures the container's bundles by
    // reference, which is why the local above is a reference and not a copy.
    container.BindFactory<PipoAssetBundle>([&bundles](Container&) { return MakeOwned<PipoAssetBundle>(bundles.Pipo); });
    container.BindInterfacesAndSelfSingle<PipoAppearanceServiceCollection>();
}

void MainSceneCoreInstaller::InstallBindings(Container& container) {
    DataServicesInstaller::InstallBindings(container);
    BasicServicesInstaller::InstallBindings(container);
    // The records are handed over as an rvalue and not copied, so LoginResult::Records must not be
    // relied on after this step, and another installation needs a new login result.
    RecordCollectionInstaller::InstallBindings(container, std::move(container.Resolve<LoginResult>().Records));
    Network::ApiInstaller::InstallBindings(container, container.Resolve<Network::NetworkServices>());
    AccountInstaller::InstallMainScene(container);
    UserPreferenceInstaller::InstallBindings(container);
    UserPreferenceIOInstaller::InstallBindings(container);
}

}
