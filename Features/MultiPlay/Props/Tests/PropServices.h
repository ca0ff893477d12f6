/*
 * Fills a container with the tables, block templates, sound and clock that props need in tests,
 * and runs frames for tasks that wait for files. The constructor waits for the block bundle
 * itself, so the container can be used as soon as it returns. The clock is bound by its interface
 * to a member, so this object has to outlive whatever uses it.
 */
#pragma once

#include <chrono>

#include "Base/Time/Clock.h"
#include "Data/Files/PathTranslator.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/Frame/FrameLoop.h"
#include "Framework/Assets/AssetCatalogUtils.h"
#include "Framework/Assets/BlockCustomColliders.h"
#include "Framework/Assets/BlockTemplateLoader.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Framework/System/Preference.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/StreetLife/Trains/TrainRailData.h"

namespace Nimb::Game {

// The blocks and tables of the game, and what blocks take from the world around them.
class PropServices {
public:
    explicit PropServices(Container& container) {
        AddProgramArt();
        TableInstaller::InstallBindings(container, _loader);
        container.BindSingle(Load<BlockTemplateTable>("BlockTemplateTable"));
        container.BindSingle<BlockCustomColliderTable>();
        container.BindSingle<BlockRichTable>();
        container.BindValue(
            BlockAssetBundle(Wait(AssetCatalogUtils::LoadAssetBundleAsync("ArtAssets_Blocks_Placeholder"))));
        container.BindSingle<BlockTemplateLoader>();
        container.BindSingle<BlockCustomColliderLoader>();
        container.BindSingle<Preference>();
        container.BindSingle<SoundPreference>();
        container.BindSingle<SoundPlayer>();
        container.BindSingle<IClock>(_clock);
        container.BindSingle(_rails);
    }

    template <class T>
    static T& Load(const char* address) {
        // The result is dereferenced at once, so the address has to name an asset of type T.
        return *AssetCatalog::Instance().Load<T>(address);
    }
    // Gives up running frames after ten seconds, so that a load that never ends does not hold up
    // the tests. A failure of the task comes out of GetResult.
    template <class T>
    static T Wait(const Task<T>& task) {
        // Files are read beside the frames.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
        while (!task.IsCompleted() && std::chrono::steady_clock::now() < end) FrameLoop::Run(0.01f);
        return task.GetResult();
    }

private:
    // Members are made in the order they are declared: _loader takes _paths, and _rails takes
    // _catalog, so neither pair may be swapped.
    PathTranslator _paths{FindResource("SampleWorld") / "PatchData"};
    TableLoader _loader{_paths};
    // Stands still, so that results do not depend on when the tests run.
    FixedClock _clock{UtcTime(0)};
    TrainRailCatalog _catalog;
    TrainRailData _rails{_catalog};
};

}
