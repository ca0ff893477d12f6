#pragma once

#include "Base/Geometry/CoordTranslator.h"
#include "Features/MultiPlay/Props/Tests/PropServices.h"
#include "Features/MultiPlay/Room/Tests/RoomTest.h"
#include "Features/MultiPlay/Room/Things/PlayMapCreatorService.h"
#include "Features/MultiPlay/Room/Things/PlayMapStockInstanceStorage.h"
#include "Features/MultiPlay/Room/Things/PlayMapStorageCollection.h"
#include "Features/MultiPlay/Room/Things/SceneRuntimeModel.h"
#include "Features/MultiPlay/Room/Things/StockInstance.h"
#include "Features/PipoControl/Mode/PhysicsUpdater.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

// A room in which a map is played, with the game's own props. It has one scene with one area and one prop, to which
// tests add what they need before the room starts.
class PlayMapTest : public RoomTest {
protected:
    static constexpr PlayStockKey Area{1}, Prop{2};
    static constexpr PlayInstanceKey AreaInstance{1}, PropInstance{2};

    PlayMapTest() {
        container.BindSingle<ICoordTranslator>(coords);
        MultiPlayRoomInstaller::InstallPlayMap(container);
        map.Scenes.push_back(
            {.Stocks = {{Area, "Area", "Area", "Invisible"}, {Prop, "Prop", "Prop", "1"}},
             .Instances = {
                 {.InstanceId = AreaInstance, .StockId = Area, .Scale = Vector3::One},
                 {.InstanceId = PropInstance, .StockId = Prop, .Position = {20, 0, 0}, .Scale = Vector3::One}}});
        input.VillageRecord = std::make_shared<VillageRecord>();
    }

    ~PlayMapTest() override { EndRoom(); }

    // With one player, and all that happens as soon as he is there.
    ThinPlayer& StartPlaying() {
        input.PlayMapPacked = map;
        StartRoom();
        SceneObject::Create<PhysicsUpdater>("Physics");
        ThinPlayer& player = Join("ann");
        EXPECT_TRUE(StepUntil([&] { return Storages().StockInstanceStorage.GetStockInstanceCount() > 0; }));
        FrameLoop::Run(0.005f);
        return player;
    }
    PlayMapStorageCollection& Storages() { return container.Resolve<PlayMapStorageCollection>(); }
    StockInstance& Instance(PlayInstanceKey key, int scene = 0) {
        return Storages().StockInstanceStorage.GetStockInstance(scene, key);
    }
    // What a device keeps of the room's one object.
    template <class Behaviour>
    static const Behaviour& RoomObject(const ThinPlayer& player) {
        // The room spawns it first.
        return *player.Client.Find(1)->template GetComponent<Behaviour>();
    }

    PropServices props{container};
    CoordTranslator coords{GZone2()};
    PlayMapPacked map;
};

}
