/*
 * Drives AddBlockByDragDaemon from the signal that begins a drag to the drop, with real wheels
 * read from a template and two cameras that look at the plot and at the interface. Begin opens a
 * stream, MoveTo sends finger positions through it, and completing it lets go. The tests count the
 * blocks in the model after each step, and check what stays behind: places, undo steps, notices
 * and the tint of the picture.
 */
#include "Base/Geometry/CameraTranslator.h"
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Input/PointerEventData.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Camera.h"
#include "Features/BuildMode/Editing/Dragging/AddBlockByDragDaemon.h"
#include "Features/BuildMode/Editing/Dragging/Tests/DraggingTest.h"
#include "Features/BuildMode/Editing/Saving/Tests/PurchaseTest.h"
#include "Features/BuildMode/Editing/Wheel/BuildModeLockCopyButtonChecker.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidget.h"
#include "Features/BuildMode/Editing/Wheel/SimpleWheelWidget.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"

namespace Nimb::Game {

namespace {

// Fills in what a cell must override, so that the template can make one without any contents to
// show.
struct CellOfTest : UIBlockItemCell {
    void LoadContents(Base::BlockKey, const BlockCellContents&) override {}
    void OnUpdate() override {}
    static void Describe(ComponentRecord<CellOfTest>&) {}
};
const RegisterComponent<CellOfTest> registeredCellOfTest;

struct NeverLocked : IBuildModeLockCopyButtonChecker {
    std::optional<BuildModeLockCopyButtonReason> CheckIsLocked(BlockKey) const override { return {}; }
};

// The finger holds both wheels four metres below their middle. The bar lies below the plot.
constexpr std::string_view screen = R"({"rect":{"position":[0,0]},"children":{
"Yes":{},"No":{},
"Bar":{"rect":{"position":[0,-20],"size":[40,4]}},
"Wheel":{"active":false,"components":{"CanvasGroup":{},"CanvasGroupFader":{"_canvasGroup":"Wheel"},"SimpleFSMController":{},
  "EditWheelWidget":{"_crosshair":"Wheel","_moveButton":"Wheel/Handle","_confirmButton":"Yes","_confirmDisableButton":"No",
  "_copyButtonFsmController":"Wheel","_fader":"Wheel"}},"children":{"Handle":{"rect":{"position":[0,-4]}}}},
"Simple":{"active":false,"components":{"CanvasGroup":{},"CanvasGroupFader":{"_canvasGroup":"Simple"},"CellOfTest":{},
  "UIImage":{},"SimpleWheelWidget":{"_moveHandle":"Simple/Handle","_bar":"Bar","_blockItemCell":"Simple",
  "_picture":"Simple","_fader":"Simple"}},"children":{"Handle":{"rect":{"position":[0,-4]}}}}}})";

// Both cameras get the same size, so a metre of the plot is as long on the screen as a unit of the
// interface.
Camera& MakeCamera(const char* name, Vector3 position, Quaternion rotation) {
    Camera& camera = SceneObject::Create<Camera>(name);
    camera.IsOrthographic = true;
    camera.OrthographicSize = 20;
    camera.GetTransform().SetPositionAndRotation(position, rotation);
    return camera;
}

// Serves only as the source of a press: it hits nothing itself and hands out the interface's
// camera.
struct PressedBar : Engine::Raycaster {
    void Raycast(Vector2, std::vector<RaycastResult>&) override {}
    Camera* EventCamera() const override { return Seen.Get(); }
    static void Describe(ComponentRecord<PressedBar>&) {}
    Handle<Camera> Seen;
};

}

// The world is seen from above, so that the interface's middle is that of the plot.
class DraggingOut : public PurchaseTest {
protected:
    // The order matters. Translator and checker are bound before the template is instantiated with
    // the container, the simple wheel is taken from the finished view, and the daemon comes last
    // because it needs that wheel. Getting it once creates it, so that it is there when the first
    // drag begins.
    DraggingOut() {
        container.BindSingle(translator);
        pressed.Seen = uiCamera;
        container.BindSingle<IBuildModeLockCopyButtonChecker>(neverLocked);
        SceneObject& original =
            ReadTemplate("Screen", screen, [](std::string_view, const WantedObject&) { return nullptr; });
        view = &Templates::Instantiate(original, nullptr, container);
        // The wheel starts inactive and would not be found otherwise.
        container.BindSingle(*view->GetComponentInChildren<SimpleWheelWidget>(Inactive::Included));
        container.BindSingle<AddBlockByDragDaemon>();
        Get<AddBlockByDragDaemon>();
    }
    // The fixture holds its scene objects by reference or pointer, so they do not go with its
    // members. The view goes before the cameras.
    ~DraggingOut() override {
        DestroyImmediate(view);
        DestroyImmediate(&pressed.Owner());
        DestroyImmediate(&worldCamera.Owner());
        DestroyImmediate(&uiCamera.Owner());
    }
    void Begin(BlockKey key) {
        drag = std::make_shared<Subject<PointerEventData*>>();
        Get<SignalBus>().Fire(BeginBlockDragSignal{drag, key});
    }
    // The block, in metres of the plot.
    void MoveTo(float x, float z) {
        // Lives only as long as this call, so listeners may use the pointer during Next and not
        // keep it.
        PointerEventData data;
        data.PressRaycast.Source = pressed;
        // The world camera stands over 6, 12, and the finger holds the wheel four metres below its
        // middle, which makes 16. For 7, 7 the finger is at 1, -9 and the wheel's middle at 1, -5,
        // which is 7, 7 on the plot.
        const Vector3 point = uiCamera.WorldToScreenPoint({x - 6, z - 16, 0});
        data.Position = {point.x, point.y};
        drag->Next(&data);
    }
    int Count() { return Get<BuildModeModel>().Manager().GetBlockCount(); }

    DraggingParts parts{container};
    // Both cameras are declared before the translator, which is built from them.
    Camera& worldCamera = MakeCamera("World", {6, 50, 12}, Quaternion::Euler(90, 0, 0));
    Camera& uiCamera = MakeCamera("UI", {0, 0, -10}, Quaternion::Identity);
    CameraTranslator translator{worldCamera, uiCamera};
    NeverLocked neverLocked;
    PressedBar& pressed = SceneObject::Create<PressedBar>("Bar");
    SceneObject* view = nullptr;
    std::shared_ptr<Subject<PointerEventData*>> drag;
};

TEST_F(DraggingOut, ABlockIsThereWhereItFits) {
    Begin(Cube);
    // This puts the finger at 0, -20, the middle of the bar, where no block is made.
    MoveTo(6, -4);
    EXPECT_EQ(0, Count());
    MoveTo(7, 7);
    ASSERT_EQ(1, Count());
    const Entity cube = Blocks().front();
    EXPECT_EQ(UMeter3(6, 6, 0), PoseOf(cube).PosMin);
    MoveTo(3, 15);
    EXPECT_EQ(UMeter3(2, 14, 0), PoseOf(cube).PosMin);
    drag->Complete();
    EXPECT_FALSE(Get<AddBlockByDragDaemon>().IsDragging());
    EXPECT_TRUE(Get<BlockGroupSystem>().Selected()) << "The wheel stays around it.";
    EXPECT_TRUE(Get<BlockSelection>().TryConfirmSelected());
    EXPECT_EQ(BlockPiece(6), shown);
    // Making the block, moving it and confirming it are one step to undo.
    Get<IBuildCommandRecorder>().Undo();
    EXPECT_EQ(0, Count());
}

TEST_F(DraggingOut, DraggedBackItIsGoneAndNothingElseHasMoved) {
    const Entity other = Place(Cube, {2, 2, 0});
    Begin(Cube);
    MoveTo(7, 7);
    EXPECT_EQ(2, Count());
    MoveTo(6, -4);
    EXPECT_EQ(1, Count());
    MoveTo(7, 15);
    EXPECT_EQ(2, Count()) << "And once more.";
    MoveTo(6, -4);
    drag->Complete();
    EXPECT_EQ(1, Count());

    Get<BlockSelection>().SelectMinimum(other);
    Get<BlockSelection>().TryDeselect();
    // A block that was made and taken back, even twice, leaves no step to undo.
    EXPECT_FALSE(Get<IBuildCommandRecorder>().AvailableUndo());
    EXPECT_EQ(UMeter3(2, 2, 0), PoseOf(other).PosMin);
}

TEST_F(DraggingOut, DroppedWhereItCannotBeItTellsSo) {
    // At 6, -4 the finger is over the bar and the block is put back without a word. At 30, 7 it is
    // beside both bar and plot, which gives a notice. The notices add up over the two rounds.
    for (const auto [x, notices] : {std::pair(6.0f, 0), {30.0f, 1}}) {
        Begin(Cube);
        MoveTo(7, 7);
        MoveTo(x, x > 12 ? 7 : -4);
        drag->Complete();
        EXPECT_EQ(0, Count());
        EXPECT_EQ(notices, parts.alert.Notices);
    }
}

TEST_F(DraggingOut, SpecialBlocksThatAreUsedUpSaySo) {
    // With no special blocks left the drag does not even begin.
    inventory = SpecialBlockInventory(Dictionary<BlockKey, int>());
    Begin(Lamp);
    EXPECT_FALSE(Get<AddBlockByDragDaemon>().IsDragging());
    EXPECT_EQ(1, parts.alert.Notices);
}

// It covers the place, and players aim by the finger.
TEST_F(DraggingOut, DroppedBesideThePlotItFallsWhereTheFingerIs) {
    const auto isRed = [this] {
        // Any tint but white counts as red here.
        return view->GetComponentInChildren<UIImage>(Inactive::Included)->Tint != Color::White;
    };
    Begin(Cube);
    MoveTo(30, 7);
    EXPECT_TRUE(isRed());
    // The block has no place at 7, 25, but the finger four metres below it points at 7, 21, where
    // a cube from 18 to 22 fits. At 30, 7 the finger was outside as well.
    MoveTo(7, 25);
    EXPECT_FALSE(isRed());
    EXPECT_EQ(0, Count());
    drag->Complete();
    ASSERT_EQ(1, Count());
    EXPECT_EQ(UMeter3(6, 18, 0), PoseOf(Blocks().front()).PosMin);
    EXPECT_EQ(0, parts.alert.Notices);
}

TEST_F(DraggingOut, TakenBackItLeavesItsPlaceFree) {
    Begin(Cube);
    MoveTo(7, 7);
    MoveTo(6, -4);
    MoveTo(7, 7);
    drag->Complete();
    EXPECT_EQ(1, Count());
    EXPECT_TRUE(IsValid());
    // The block is still selected after the drop, so this takes it away. Its place is free again
    // only once the spaces have been recalculated.
    Get<BlockManipulator>().Remove();
    const Ray ray{{7, 50, 7}, {0, -1, 0}};
    EXPECT_TRUE(Get<BlockManipulator>().CanAttach(Cube, true, {ray, ray}));
}

}
