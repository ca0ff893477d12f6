/*
 * Tests the previews of buildings and blocks and the cells and cards that show them, in scenes
 * that run frame by frame. The fixture loads the "previews" scene, and some tests load another in
 * its place. A test finds its stages and widgets in the active scene by type, changes them, runs
 * frames where the effect needs them, and then reads back transforms, textures, texts or the
 * number of draws. The log, where it is checked, has to have stayed empty.
 */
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
#include "Engine/Rendering/DrawRecorder.h"
#include "Framework/Widgets/Previews/Turntable.h"
#include "Game/Previews/Blocks/BlockPreviewImage.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"
#include "Game/Previews/Blueprints/UIBlockAmountContainPresenter.h"
#include "Game/Previews/Blueprints/UIBuildingSizePresenter.h"
#include "Game/Previews/Blueprints/UICreatorLicensePresenter.h"
#include "Game/Previews/Blueprints/UIPublishedBlueprintCellPresenterBase.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Game/Previews/Pipos/PipoPreviewImage.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Protocol/Entities/Blueprint.pb.h"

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
        // Stops as soon as a T is in the scene, or after 500 frames, which is 10 seconds of scene
        // time. It reports nothing itself if none has come, so Find would then give null.
        for (int i = 0; i < 500 && !Find<T>(); ++i) FrameLoop::Run(0.02f);
    }
    template <class T>
    static T* Find() {
        // Takes the first match in the order of the root objects, with inactive ones included, and
        // null if there is none.
        for (const SceneObject* root : Scenes::Active().RootObjects()) {
            if (T* found = root->GetComponentInChildren<T>(Inactive::Included)) return found;
        }
        return nullptr;
    }
    // Members are made before the constructor's body runs, so this already hears what loading the
    // first scene logs.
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
    // Still two: the new house and lawn have replaced the old ones instead of joining them.
    EXPECT_EQ(2, building.ChildCount());
    Find<BlockPreviewImage>()->LoadBlock(BlockKey(208), true);
    FrameLoop::Run(0.02f);
    EXPECT_NEAR(2, Find<BlockPreviewStage>()->ExposeBlock()->GetTransform().LocalPosition().y, 0.1f);
    EXPECT_EQ("", log.Take());
}

TEST_F(PreviewsTest, NoPictureKeepsTheLawnOfTheOneBefore) {
    auto& stage = *Find<BuildingPreviewStage>();
    // Sets the stage up anew, takes one picture and returns the number of draws it needed.
    const auto countDraws = [&](bool hasLawn) {
        stage.Setup({64, 64}, {.ActiveSegmentSkin = hasLawn}, nullptr, {});
        stage.LoadBuilding(BuildingKey("rCottage"), 10);
        RenderTexture picture({.Width = 64, .Height = 64});
        // Made only after the building is loaded, so that nothing but the picture itself is
        // counted.
        const DrawRecorder recorder;
        stage.TakePicture(picture);
        return recorder.Draws.size();
    };
    // The order matters and is certain, since declarators are evaluated from left to right: the
    // picture with the lawn comes first, and the one without follows in the same frame. A lawn
    // that was left standing would make the two counts equal.
    const std::size_t withLawn = countDraws(true), without = countDraws(false);
    EXPECT_LT(without, withLawn);
    FrameLoop::Run(0.02f);
    // The same picture one frame later needs as many draws, so nothing of the first lawn was still
    // in the earlier count.
    EXPECT_EQ(countDraws(false), without);
}

TEST_F(PreviewsTest, ListsDrawEachBuildingOnceAndOneInAFrame) {
    Load<BuildingPreviewImage>("building-list");
    int drawn = 0;
    // A camera that draws into a texture is taking a picture; those that draw to the screen add 0.
    const auto counting =
        Camera::OnAnyPreCull().Subscribe([&](const Camera& camera) { drawn += camera.TargetTexture ? 1 : 0; });
    int buildings = 0;
    for (int frame = 0; frame < 30; ++frame) {
        FrameLoop::Run(0.02f);
        EXPECT_LE(drawn, 1);
        // Adds the frame's count to the total and sets it back to 0, so that the check above is
        // for a single frame. Counts of 1, 1 and 0 pass and make 2 buildings.
        buildings += std::exchange(drawn, 0);
    }
    std::set<Texture*> pictures;
    const auto& cells = Find<Canvas>()->Owner().GetComponentsInChildren<BuildingPreviewImage>();
    // The set keeps each texture once, so cells that show the same building and share its picture
    // count as one.
    for (const auto* cell : cells) pictures.insert(cell->GetComponent<RawImage>()->Texture.Get());
    EXPECT_EQ(20u, cells.size());
    // As many pictures were drawn as there are different ones. A building drawn again for a second
    // cell would make the right side larger.
    EXPECT_EQ(pictures.size(), buildings);
    EXPECT_EQ("", log.Take());
}

TEST_F(PreviewsTest, CreatorsAreKnownByTheirCardsAndPlotsByTheirSize) {
    Load<UIBlockAmountContainPresenter>("creators");
    // Joins the texts in the order in which the children are found, with a bar after each. An
    // empty text still leaves its bar, which is why two stand together after "Iron" below.
    const auto textsOf = [](const Component& part) {
        std::string texts;
        for (const UIText* text : part.Owner().GetComponentsInChildren<UIText>()) texts += text->Text + "|";
        return texts;
    };
    const SceneObject& screen = Find<Canvas>()->Owner();
    const auto cards = screen.GetComponentsInChildren<UICreatorLicensePresenter>();
    ASSERT_EQ(4u, cards.size());
    EXPECT_EQ("Bo Lindqvist|#000042|Iron||creator|1,100|366|", textsOf(*cards[1]));
    const auto plots = screen.GetComponentsInChildren<UIBuildingSizePresenter>();
    ASSERT_EQ(3u, plots.size());
    EXPECT_EQ("2x2|", textsOf(*plots[0]));
    EXPECT_EQ("4x4|", textsOf(*plots[1]));
    // The handler is called directly, without a tap. The line before shows that the hint is not
    // there until then.
    plots[1]->HandleOnClickSizeWhenLocked();
    EXPECT_EQ("4x4|You can build this from level 5 on.|", textsOf(*plots[1]));
    EXPECT_EQ("6x2|Become a Bronze creator|", textsOf(*plots[2]));
    EXPECT_EQ("52|0|", textsOf(*Find<UIBlockAmountContainPresenter>()));
    EXPECT_EQ("", log.Take());
}

// The using declarations make these two members public here, so that the test can call them from
// outside.
struct BlueprintCell : UIPublishedBlueprintCellPresenterBase {
    using UIPublishedBlueprintCellPresenterBase::LoadContentsBase,
        UIPublishedBlueprintCellPresenterBase::SetPreviewImage;
    static void Describe(ComponentRecord<BlueprintCell>& record) {
        record.Extends<UIPublishedBlueprintCellPresenterBase>();
    }
};
// Makes the type known by name, as the template below asks for "BlueprintCell" in its text.
const RegisterComponent<BlueprintCell> registeredBlueprintCell;

TEST_F(PreviewsTest, BlueprintsHaveAPictureOnceTheirBlocksAreThere) {
    // The values beginning at "_previewImage" are names of children, so they have to match the
    // keys under "children".
    const SceneObject& original = ReadTemplate("Cell", R"({"components":{"BlueprintCell":{"_previewImage":"Picture",
        "_attractionNameText":"Name","_blueprintGrade":"Grade","_loadingImage":"Loading"}},"children":{"Name":{"components":{"UIText":{}}},
        "Picture":{"components":{"RawImage":{},"BuildingPreviewImage":{"_option":{"IsSnapshot":true}}}},
        "Grade":{"components":{"SimpleFSMController":{},"UIBlueprintGrade":{"_fsmController":"Grade"}}},"Loading":{"active":false}}})",
                                               {});
    auto& cell = Templates::Instantiate(*original.GetComponent<BlueprintCell>(),
                                        &Canvas::Roots().front()->GetTransform(), Scenes::Active().GetContainer());
    Protocol::ProtoSimpleBlueprintInfo info;
    info.set_blueprintguidbytes(BlueprintGuid(Guid::New()).ToByteString());
    info.set_buildingkey("aAttraction2x2");
    info.set_blueprintname("Mill");
    const auto mill = std::make_shared<Model::BlueprintItemRecord>(BlueprintItemGuid(), info);
    cell.LoadContentsBase(mill);
    // The same call twice: the first answers false as the record was not loading yet, the second
    // true as it is by then.
    EXPECT_FALSE(cell.LoadContentsAsLoading(*mill));
    EXPECT_TRUE(cell.LoadContentsAsLoading(*mill));
    // A single block is enough to end the loading, as the next line shows.
    cell.SetPreviewImage(Model::StructureModelRecord(StructureModel({{BlockKey(4), {}}})));
    EXPECT_FALSE(cell.IsLoading(*mill));
    EXPECT_EQ("Mill", cell.GetTransform().Find("Name")->GetComponent<UIText>()->Text);
    // Checked before another frame runs, so the picture has to be there as soon as the blocks are
    // set.
    EXPECT_TRUE(cell.GetTransform().Find("Picture")->GetComponent<RawImage>()->Texture);
    FrameLoop::Run(0.02f);
    EXPECT_EQ("", log.Take());
}

TEST_F(PreviewsTest, CellsTurnBlocksAndCountSpecialOnes) {
    auto& view = Framework::AddMeshView("Cell", Canvas::Roots().front()->GetTransform());
    SceneObject& object = view.Owner();
    object.AddComponent<CanvasGroup>();
    auto& cell = object.AddComponent<UIBlockItemCell>();
    // The path "." means the object itself, which carries both the mesh view and the canvas group.
    // The fields are filled before the services are injected.
    ChangeTemplate(object, R"({"components":{"UIBlockItemCell":{"_meshRenderer":".","_canvasGroup":"."}}})", {});
    Inject(object, Scenes::Active().GetContainer());
    // Drops what was logged while the cell was put together, so that the check at the end is only
    // for its use.
    log.Take();

    cell.LoadContents(BlockKey(1), {});
    ASSERT_EQ(1u, view.MeshAndMaterials.size());
    const float before = view.EulerAngle.y;
    FrameLoop::Run(0.1f);
    // -6 degrees in a frame of 0.1 seconds is a turn of 60 degrees per second.
    EXPECT_NEAR(-6, view.EulerAngle.y - before, 0.1f);
    cell.SetMovementEnabled(false);
    const float stopped = view.EulerAngle.y;
    FrameLoop::Run(0.1f);
    EXPECT_EQ(stopped, view.EulerAngle.y);

    const auto& blocks = Scenes::Active().GetContainer().Resolve<Data::BlockRichTable>();
    // Searched for by its property, so the test does not depend on the key of a certain block. The
    // check for the end has to come before the result is used.
    const auto special = std::ranges::find_if(blocks, [](const auto& block) { return block.Detail.IsSpecialBlock(); });
    ASSERT_NE(blocks.end(), special);
    cell.LoadContents(special->Key(), {.Amount = 0});
    EXPECT_EQ(0.5f, object.GetComponent<CanvasGroup>()->Alpha);
    // The same cell is filled again with an ordinary block, which must undo the half transparency
    // that the special one with an amount of 0 left behind.
    cell.LoadContents(BlockKey(1), {});
    EXPECT_EQ(1, object.GetComponent<CanvasGroup>()->Alpha);
    EXPECT_EQ("", log.Take());
}

}
