#include <gmock/gmock.h>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Core/Tests/HeardLog.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/Scene.h"
#include "Game/Previews/Blocks/BlockPreviewImage.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Game/Previews/Pipos/PipoPreviewImage.h"

namespace Nimb::Samples {

using namespace Engine;
using namespace Game;

class PreviewsTest : public testing::Test {
protected:
    PreviewsTest() {
        static const bool isArtKnown = (AssetCatalog::Instance().AddFolder(FindResource("Art")), true);
        static_cast<void>(isArtKnown);
        Scenes::Load("previews");
        for (int i = 0; i < 500 && !Find<PipoPreviewImage>(); ++i) FrameLoop::Run(0.02f);
        FrameLoop::Run(0.02f);
    }
    ~PreviewsTest() override { FrameLoop::Shutdown(); }

    template <class T>
    static T* Find() {
        for (const SceneObject* root : Scenes::Active().RootObjects()) {
            if (T* found = root->GetComponentInChildren<T>(Inactive::Included)) return found;
        }
        return nullptr;
    }
    HeardLog log;
};

TEST_F(PreviewsTest, ShowWhatTheyAreTold) {
    const Transform& building = *Find<BuildingPreviewStage>()->GetTransform().Find("Building");
    EXPECT_EQ(2, building.ChildCount()) << "The house and its lawn.";
    EXPECT_FALSE(building.Owner().IsActiveSelf()) << "Only its own camera sees it.";
    EXPECT_TRUE(Find<BlockPreviewStage>()->ExposeBlock());

    auto& house = *Find<BuildingPreviewImage>();
    house.LoadBuilding(BuildingKey("rCottage"));
    FrameLoop::Run(0.02f);
    EXPECT_EQ(2, building.ChildCount());
    Find<BlockPreviewImage>()->LoadBlock(BlockKey(208), true);
    FrameLoop::Run(0.02f);
    EXPECT_NEAR(2, Find<BlockPreviewStage>()->ExposeBlock()->GetTransform().LocalPosition().y, 0.1f);
    EXPECT_EQ("", log.Take());
}

}
