/*
 * Builds the default look of a costume cell: a square plate with the costume's picture, a frame
 * for the selected state and one for the focus. Add makes the parts, fills the cell's private
 * fields and ties the pointer trigger to the cell's handlers. ConnectToRow then lets the row's
 * state controller show the cell or hide it, depending on how many costumes the row holds.
 */
#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Theme.h"
#include "Framework/Looks/Pointers/ObserverLongPointUpDownAndTouchTrigger.h"
#include "Framework/Looks/States/ObjectStates.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Costumes/CostumeRows.h"

// How costumes stand in the rows of default screens.
namespace Nimb::Framework {

class CostumeCellBuilder {
public:
    static Component& Add(const PartPlan& plan) {
        const Theme& theme = Theme::Current();
        UIImage& plate = Controls::AddImage(plan.Name, StripIn(plan.Parent), theme.Background);
        plate.CornerRadius = theme.ControlRadius;
        Controls::SetPreferredSize(plate, Size, Size);
        auto& cell = plate.Owner().AddComponent<UICostumeItemCellPresenter>();
        const PartPlan picture{"Costume", "", plan.Notes, SectionShape::Tile, plate.GetTransform()};
        // Taken without a check, so a look for UIContentsLoaderCostume has to be registered.
        const PartLook& look = *PartLook::Find(ComponentClass::Of<UIContentsLoaderCostume>());
        cell._uiContentsLoaderCostume = dynamic_cast<UIContentsLoaderCostume&>(look.Make(picture));
        SceneObject& selected = AddFrame("Selected", plate, theme.Primary);
        cell._selectFSMController = plate.Owner().AddComponent<SimpleFSMController>();
        // State 0 hides the frame and state 1 shows it, which fits the bool that SetSelect passes
        // on as a state.
        AddSwitch(*cell._selectFSMController, selected, {false, true});
        // Has no state machine, as SetFocus switches the object itself.
        cell._focus = AddFrame("Focus", plate, theme.Accent);
        // The handlers are given by name, so renaming one of these methods of the cell means
        // changing its text here too.
        plate.Owner().AddComponent<ObserverLongPointUpDownAndTouchTrigger>().Connect(
            {cell, "HandleOnClickIcon", {}}, {cell, "HandleOnLongPointDownIcon", {}},
            {cell, "HandleOnLongPointUpIcon", {}});
        return cell;
    }

    // A row shows as many cells as it has costumes.
    static void ConnectToRow(Component& cell, const Notes&, const ISectionParts&) {
        const auto* row = cell.GetComponentInParent<UICostumeItemGroupCellPresenter>();
        auto* controller = row ? row->GetComponent<SimpleFSMController>() : nullptr;
        // A cell outside a row, or in a row without a controller, stays as it is.
        if (!controller) return;
        const int index = cell.GetTransform().SiblingIndex();
        std::vector<bool> isShown;
        // The state's number is the count of costumes, from none up to a full row, hence one state
        // more than there are cells. The third of four cells has index 2 and gets false, false,
        // false, true, true.
        for (int count = 0; count <= cell.GetTransform().Parent()->ChildCount(); ++count) {
            isShown.push_back(count > index);
        }
        AddSwitch(*controller, cell.Owner(), isShown);
    }

private:
    static constexpr float Size = 190;

    // The cells of a row stand side by side.
    static Transform& StripIn(Transform& parent) {
        constexpr const char* name = "Costumes";
        // The first cell of a row makes the strip, and the others find it by its name.
        if (Transform* strip = parent.Find(name)) return *strip;
        return Controls::AddRow(name, parent).GetTransform();
    }
    static SceneObject& AddFrame(const std::string& name, UIImage& plate, Color color) {
        UIImage& frame = Controls::AddImage(name, plate.GetTransform(), Theme::Current().Panel);
        frame.Border = {color, 6};
        frame.CornerRadius = plate.CornerRadius;
        // Touches have to reach the plate, which carries the trigger.
        frame.RaycastTarget = false;
        frame.GetTransform().SetAsFirstSibling();
        frame.Owner().SetActive(false);
        return frame.Owner();
    }
    static void AddSwitch(SimpleFSMController& controller, SceneObject& target, const std::vector<bool>& isShown) {
        auto& machine = controller.Owner().AddComponent<SimpleFSMSetActive>();
        machine.SetTarget(target);
        // The place in the list is the number of the state, so the order of the values matters.
        for (const bool isActive : isShown) machine.StateDefs.push_back({isActive});
        controller.AddStateMachine(machine);
    }
};

namespace {
const RegisterPartLook<UICostumeItemCellPresenter> lookOfUICostumeItemCellPresenter(
    {PartPlace::Text, &CostumeCellBuilder::Add, &CostumeCellBuilder::ConnectToRow});
}

}
