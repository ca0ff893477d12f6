#include <gmock/gmock.h>

#include <set>

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/Core/Tests/HeardLog.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Widgets/Previews/Turntable.h"
#include "Game/Previews/Blocks/BlockPreviewImage.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Game/Previews/Pipos/PipoPreviewImage.h"

namespace Nimb::Samples {

using namespace Engine;
using namespace Game;

class PreviewsTest : public testing::Test {
protected:
    PreviewsTest() {
        AddProgramArt();
        Load<PipoPreviewImage>("previews");
        FrameLoop::Run(0.02f);
    }
    ~PreviewsTest() override { FrameLoop::Shutdown(); }

    // Until it is there.
    template <class T>
    static void Load(const char* scene) {
        Scenes::Load(scene);
        for (int i = 0; i < 500 && !Find<T>(); ++i) FrameLoop::Run(0.02f);
    }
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

TEST_F(PreviewsTest, ListsDrawEachBuildingOnceAndOneInAFrame) {
    Load<BuildingPreviewImage>("building-list");
    int drawn = 0;
    const auto counting =
        Camera::OnAnyPreCull().Subscribe([&](const Camera& camera) { drawn += camera.TargetTexture ? 1 : 0; });
    int buildings = 0;
    for (int frame = 0; frame < 30; ++frame) {
        FrameLoop::Run(0.02f);
        EXPECT_LE(drawn, 1);
        buildings += std::exchange(drawn, 0);
    }
    std::set<Texture*> pictures;
    const auto& cells = Find<Canvas>()->Owner().GetComponentsInChildren<BuildingPreviewImage>();
    for (const auto* cell : cells) pictures.insert(cell->GetComponent<RawImage>()->Texture.Get());
    EXPECT_EQ(20u, cells.size());
    EXPECT_EQ(pictures.size(), buildings);
    EXPECT_EQ("", log.Take());
}

TEST_F(PreviewsTest, CellsTurnBlocksAndCountSpecialOnes) {
    auto& view = Framework::AddMeshView("Cell", Canvas::Roots().front()->GetTransform());
    SceneObject& object = view.Owner();
    object.AddComponent<CanvasGroup>();
    auto& cell = object.AddComponent<UIBlockItemCell>();
    ChangeTemplate(object, R"({"components":{"UIBlockItemCell":{"_meshRenderer":".","_canvasGroup":"."}}})", {});
    Inject(object, Scenes::Active().GetContainer());
    log.Take();

    cell.LoadContents(BlockKey(1), {});
    ASSERT_EQ(1u, view.MeshAndMaterials.size());
    const float before = view.EulerAngle.y;
    FrameLoop::Run(0.1f);
    EXPECT_NEAR(-6, view.EulerAngle.y - before, 0.1f);
    cell.SetMovementEnabled(false);
    const float stopped = view.EulerAngle.y;
    FrameLoop::Run(0.1f);
    EXPECT_EQ(stopped, view.EulerAngle.y);

    const auto& blocks = Scenes::Active().GetContainer().Resolve<Data::BlockRichTable>();
    const auto special = std::ranges::find_if(blocks, [](const auto& block) { return block.Detail.IsSpecialBlock(); });
    ASSERT_NE(blocks.end(), special);
    cell.LoadContents(special->Key(), {.Amount = 0});
    EXPECT_EQ(0.5f, object.GetComponent<CanvasGroup>()->Alpha);
    cell.LoadContents(BlockKey(1), {});
    EXPECT_EQ(1, object.GetComponent<CanvasGroup>()->Alpha);
    EXPECT_EQ("", log.Take());
}

}
