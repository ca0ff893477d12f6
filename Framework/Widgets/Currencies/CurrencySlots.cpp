/*
 * Supplies the template that currency lists are made from: the authored one if the catalog has it,
 * otherwise one built here in code. The builder walks a table with one entry per currency, and
 * makes a plate with icon and amount, an effect target and a list element for each. Entries with a
 * plug also add a piece of JSON, and the joined pieces become the pipeline component that links
 * amounts to texts. The season currencies have no plug and get a presenter instead. The finished
 * template is kept in a static handle and shared by later callers.
 */
#include "Framework/Widgets/Currencies/CurrencySlots.h"

#include <fmt/format.h>

#include <array>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Widgets/Currencies/LongPressUICurrencyTooltipBehaviour.h"
#include "Framework/Widgets/Currencies/UITopCurrencyList.h"

namespace Nimb::Framework {

namespace {

struct SlotPlan {
    // Also names the plate and the effect target, through EnumName.
    UICurrencyType Currency;
    // What tells the amount, and what writes it.
    const char* Plug;
    // Null together with Plug. AddSlot and AddBehaviours then leave the amount to a season
    // presenter.
    const char* Action;
    Color Tint;
};

// These are the middle parts of type names: PipelineOf adds "ActionDef" behind them, and "PlugDef"
// behind the plugs. A misspelt one still compiles.
constexpr const char* Amount = "SetCurrencyTextWithTween";
constexpr const char* Plain = "SetText";
// The order here is the order of the plates in the row, of the effect targets and of the list's
// elements.
constexpr std::array slots{
    SlotPlan{UICurrencyType::PlayConditionCount, "PlayConditionCurrent", Plain, {0.55f, 0.6f, 0.68f, 1}},
    SlotPlan{UICurrencyType::HappinessPoint, "HappinessPoint", Amount, {0.98f, 0.62f, 0.7f, 1}},
    SlotPlan{UICurrencyType::CleanRobot, "CleanRobotCountStateChange", Plain, {0.45f, 0.72f, 0.78f, 1}},
    SlotPlan{UICurrencyType::PerkPipoGachaTicket, "PerkPipoGachaTicketChange", Amount, {0.93f, 0.55f, 0.35f, 1}},
    SlotPlan{UICurrencyType::SpecialBlockGachaTicket, "SpecialBlockGachaTicketChange", Amount, {0.62f, 0.5f, 0.9f, 1}},
    SlotPlan{UICurrencyType::PipoPickup, "PipoPickupChange", Plain, {0.9f, 0.45f, 0.6f, 1}},
    SlotPlan{UICurrencyType::RenovationPermit, "RenovationPermitChange", Plain, {0.7f, 0.58f, 0.42f, 1}},
    SlotPlan{UICurrencyType::NameChangeTicket, "NameChangeTicketChange", Plain, {0.5f, 0.65f, 0.45f, 1}},
    SlotPlan{
        UICurrencyType::MultiPlayToken, "MultiPlayTokenChange", "SetTimeCurrencyTextWithTween", {0.3f, 0.6f, 0.85f, 1}},
    SlotPlan{UICurrencyType::TourTicket, "TourTicketChange", Amount, {0.35f, 0.7f, 0.65f, 1}},
    SlotPlan{UICurrencyType::TourToken, "TourTokenChange", Amount, {0.85f, 0.7f, 0.3f, 1}},
    SlotPlan{UICurrencyType::CreatorCredit, "CreatorCredit", Amount, {0.55f, 0.45f, 0.75f, 1}},
    SlotPlan{UICurrencyType::SeasonCostumeMileage, nullptr, nullptr, {0.88f, 0.5f, 0.8f, 1}},
    SlotPlan{UICurrencyType::SeasonBlockMileage, nullptr, nullptr, {0.5f, 0.7f, 0.88f, 1}},
    SlotPlan{UICurrencyType::CostumeMileage, "CostumeMileageChange", Amount, {0.8f, 0.42f, 0.72f, 1}},
    SlotPlan{UICurrencyType::BlockMileage, "BlockMileageChange", Amount, {0.42f, 0.62f, 0.8f, 1}},
    SlotPlan{UICurrencyType::GreenEssence, "GreenEssenceChange", Amount, {0.36f, 0.74f, 0.42f, 1}},
    SlotPlan{UICurrencyType::BlockPiece, "BlockPieceChange", Amount, {0.95f, 0.68f, 0.25f, 1}},
    SlotPlan{UICurrencyType::Crystal, "CrystalChange", Amount, {0.32f, 0.66f, 0.95f, 1}},
};

}

// Builds a list as authors would.
class CurrencySlotBuilder {
public:
    static UITopCurrencyList& MakeList() {
        SceneObject& root = Templates::Create("TopCurrencyList", {&ComponentClass::Of<RectTransform>()});
        root.Layer = InterfaceLayer;
        root.GetRectTransform().Expand();
        auto& list = root.AddComponent<UITopCurrencyList>();
        // The name "Slots" is the first part of the text paths in PipelineOf, so the two must
        // change together.
        list._layoutGroup = Controls::AddRow("Slots", root.GetTransform());
        list._layoutGroup->Spacing = Theme::Current().SmallSpace;
        const int space = static_cast<int>(Theme::Current().LargeSpace);
        list._layoutGroup->Padding = {space, space, space, space};
        list._effectTargetRoot = Controls::AddRectangle("EffectTargets", root.GetTransform());
        std::string pipelines;
        // The loop comes before the template change because the JSON points at amount texts that
        // have to exist by then.
        for (const SlotPlan& slot : slots) {
            AddSlot(list, slot);
            // The comma goes before each piece but the first, so none trails at the end. Of the 19
            // slots the two season ones add nothing, which leaves 17 pipelines.
            if (slot.Plug) pipelines += (pipelines.empty() ? "" : ",") + PipelineOf(slot);
        }
        const std::string text = R"({"components": {"PipelineDefComponent": {"_pipelineDefs": [)" + pipelines + "]}}}";
        // The JSON refers only to texts below the root, so the lookup for other wanted objects can
        // answer null.
        ChangeTemplate(root, text, [](std::string_view, const WantedObject&) { return nullptr; });
        // Fetched after the change, as the root is created without this component.
        list._pipelineDef = root.GetComponent<PipelineDefComponent>();
        return list;
    }

private:
    // Doubled braces are how fmt writes a single one. For Crystal this gives {"Plug": {"type":
    // "CrystalChangePlugDef"}, "Action": {"type": "SetCurrencyTextWithTweenActionDef", "Text":
    // "Slots/Crystal/Amount"}}. The path must match the names given in MakeList and AddSlot.
    static std::string PipelineOf(const SlotPlan& slot) {
        return fmt::format(
            R"({{"Plug": {{"type": "{}PlugDef"}}, "Action": {{"type": "{}ActionDef", "Text": "Slots/{}/Amount"}}}})",
            slot.Plug, slot.Action, EnumName(slot.Currency));
    }

    static void AddSlot(UITopCurrencyList& list, const SlotPlan& plan) {
        constexpr float height = 56, iconSize = 36;
        const Theme& theme = Theme::Current();
        UIImage& plate = Controls::AddImage(EnumName(plan.Currency), list._layoutGroup->GetTransform(), theme.Panel);
        // Half the height rounds the ends fully: 56 gives a radius of 28. The icon does the same
        // with 36 and 18 and becomes a circle.
        plate.CornerRadius = height / 2;
        auto& row = plate.Owner().AddComponent<HorizontalLayoutGroup>();
        row.Padding = {10, 20, 0, 0};
        row.Spacing = theme.SmallSpace;
        row.ChildAlignment = Alignment::MiddleLeft;
        row.ExpandWidth = row.ExpandHeight = false;
        Controls::SetPreferredSize(plate, -1, height);

        UIImage& icon = Controls::AddImage("Icon", plate.GetTransform(), plan.Tint);
        icon.CornerRadius = iconSize / 2;
        // Icon and amount let presses through, so that they reach the plate, which carries the
        // tooltip behaviour.
        icon.RaycastTarget = false;
        Controls::SetPreferredSize(icon, iconSize, iconSize);
        UIText& amount = Controls::AddText("Amount", plate.GetTransform(), "0");
        amount.Style.IsBold = true;
        amount.RaycastTarget = false;
        // Has the same name as the plate but lies under the effect root, outside the row, so the
        // layout group doesn't place it.
        RectTransform& target = Controls::AddRectangle(EnumName(plan.Currency), *list._effectTargetRoot);
        target.SetAnchorMin({0.5f, 0.5f});
        target.SetAnchorMax({0.5f, 0.5f});
        // Must come before AddBehaviours, which finds its slot as the last element.
        list._elements.push_back({plate.Owner(), plan.Currency, icon.Rectangle(), target, nullptr});
        AddBehaviours(list, plan, icon, amount);
    }

    // There are three cases: the play condition count gets nothing, a currency with a plug gets a
    // tooltip, and a season currency gets a tooltip and a presenter.
    static void AddBehaviours(UITopCurrencyList& list, const SlotPlan& plan, UIImage& icon, UIText& amount) {
        SceneObject& slot = *list._elements.back().SceneObject;
        // No item stands for this one. ToItemKey would throw for it when the tooltip behaviour
        // awakes.
        if (plan.Currency == UICurrencyType::PlayConditionCount) return;
        auto& tooltip = slot.AddComponent<LongPressUICurrencyTooltipBehaviour>();
        tooltip.SetCurrencyType(plan.Currency);
        if (plan.Plug) return;
        auto& presenter = slot.AddComponent<UISeasonCurrencyPresenter>();
        presenter._icon = icon;
        presenter._amountText = amount;
        presenter._longPressUICurrencyTooltipBehaviour = tooltip;
        // Whatever has no plug and isn't the block mileage is taken for the costume mileage. A
        // third slot without a plug would replace that presenter, so it needs a case of its own.
        const bool isForBlocks = plan.Currency == UICurrencyType::SeasonBlockMileage;
        (isForBlocks ? list._seasonBlockMileagePresenter : list._seasonCostumeMileagePresenter) = presenter;
    }
};

const UITopCurrencyList& TopCurrencyListTemplate() {
    // A handle and not a reference, so that a destroyed template is noticed and the next call gets
    // a new one.
    static Handle<UITopCurrencyList> made;
    if (made) return *made;
    const auto* authored = AssetCatalog::Instance().Find<SceneObject>("TopCurrencyList");
    made = authored ? authored->GetComponent<UITopCurrencyList>() : &CurrencySlotBuilder::MakeList();
    return *made;
}

}
