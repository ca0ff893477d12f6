/*
 * Builds the "TopCurrencyList" screen out of one constexpr table. Each row gives a visible slot
 * with icon and amount, an empty part for gains to fly to, and an entry that ties these to the
 * currency. A row with a plug also gives a pipe that writes its amount, while a row without one
 * gets a presenter in its slot. Everything is linked by path strings made of the row's name, so
 * the names of parts and the paths in the JSON have to change together.
 */
#include <fmt/format.h>
#include <fmt/ranges.h>

#include "Base/Types/ShopTypes.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// What the player has, over screens that hide the corners of the head-up display. It looks like those.
namespace Nimb::Content {

using namespace ScreenKit;
using Base::UICurrencyType;

namespace {

// Name is used as the name of the slot and of its target, and goes into the paths of elements and
// pipes, so it has to be unique in the table. Icon is the sprite name without its "Icon_" prefix.
struct Currency {
    UICurrencyType Type;
    std::string_view Name, Icon;
    // What tells the amount, and what writes it. Season currencies have a presenter of their own instead.
    std::string_view Plug, Action;
};
// The pipe appends "ActionDef" to these, so plain becomes "SetTextActionDef".
constexpr std::string_view amount = "SetCurrencyTextWithTween", plain = "SetText";
// What is gained most often stands at the right end, in the order of the corner.
using enum UICurrencyType;
// The order here is the order of children under Slots, and so the order in the row on screen. Plug
// and Action go together: a row that ends after its icon leaves both empty, which makes
// CurrencySlot add a presenter and TopCurrencyList skip the pipe.
constexpr Currency currencies[] = {
    {PlayConditionCount, "PlayConditionCount", "Rating", "PlayConditionCurrent", plain},
    {HappinessPoint, "HappinessPoint", "Misc_HappinessPoint", "HappinessPoint", amount},
    {CleanRobot, "CleanRobot", "Misc_CleanRobot", "CleanRobotCountStateChange", plain},
    {PerkPipoGachaTicket, "PerkPipoGachaTicket", "Item_PipoGacha", "PerkPipoGachaTicketChange", amount},
    {SpecialBlockGachaTicket, "SpecialBlockGachaTicket", "Item_BlockGacha", "SpecialBlockGachaTicketChange", amount},
    {PipoPickup, "PipoPickup", "Item_PipoPickup", "PipoPickupChange", plain},
    {RenovationPermit, "RenovationPermit", "Item_RenovationPermit", "RenovationPermitChange", plain},
    {NameChangeTicket, "NameChangeTicket", "Item_NameChange", "NameChangeTicketChange", plain},
    {MultiPlayToken, "MultiPlayToken", "Currency_MultiPlayToken", "MultiPlayTokenChange",
     "SetTimeCurrencyTextWithTween"},
    {TourTicket, "TourTicket", "Item_TourTicket", "TourTicketChange", amount},
    {TourToken, "TourToken", "Currency_TourToken", "TourTokenChange", amount},
    {CreatorCredit, "CreatorCredit", "Studio", "CreatorCredit", amount},
    {SeasonCostumeMileage, "SeasonCostumeMileage", "Currency_CostumeMileage"},
    {SeasonBlockMileage, "SeasonBlockMileage", "Currency_BlockMileage"},
    {CostumeMileage, "CostumeMileage", "Currency_CostumeMileage", "CostumeMileageChange", amount},
    {BlockMileage, "BlockMileage", "Currency_BlockMileage", "BlockMileageChange", amount},
    {GreenEssence, "GreenEssence", "Currency_GreenEssence", "GreenEssenceChange", amount},
    {BlockPiece, "BlockPiece", "Currency_BlockPiece", "BlockPieceChange", amount},
    {Crystal, "Crystal", "Currency_Crystal", "CrystalChange", amount}};

// Leaves at one of three points. PlayConditionCount gets no tooltip, rows with a plug get the
// tooltip, and rows without a plug get the tooltip and a season presenter that relies on it.
ScreenPart CurrencySlot(const Currency& currency) {
    ScreenPart slot{std::string(currency.Name)}, icon("Icon");
    // At 62 units the icon is a little larger than the slot, which is 58 high, and the radius of
    // 31 makes it a circle.
    icon.At({0, 0.5f}, {-3, 0}, {62, 62})
        .With("UIImage", Plate(white, 31, R"("RaycastTarget":false)"))
        .Add(ScreenPart("Sign").Fill({8, 8}).With("UIImage", Picture(fmt::format("Icon_{}", currency.Icon), white)));
    // They have no place of their own above the world, and only those that are seen take gains.
    if (currency.Type == BlockMileage || currency.Type == SeasonBlockMileage || currency.Type == MultiPlayToken) {
        // Here the currency goes in by its name, while the tooltip and the elements take the
        // number of the enum. This has to come before the icon is handed to the slot below.
        icon.With("GainEffectTargetRegisterBehaviour", fmt::format(R"({{"_targetType":"{}"}})", currency.Name));
    }
    slot.At({0, 1}, {}, {200, 58})
        .With("UIImage", Plate(night, 29))
        .Add(std::move(ShakesWith(icon, currency.Type)))
        .Add(ScreenPart("Amount")
                 .At({1, 0.5f}, {-22, 0}, {112, 48})
                 .With("UIText", FittingWords(white, 28, "MiddleRight"))
                 .With("OutlineEffect", fmt::format(R"({{"EffectColor":"{}"}})", shade)));
    // It is no item that there is anything to say of.
    if (currency.Type == PlayConditionCount) return slot;
    // Written as a number, so the enum's values have to match what the component reads.
    slot.With("LongPressUICurrencyTooltipBehaviour",
              fmt::format(R"({{"_uiCurrencyType":{}}})", static_cast<int>(currency.Type)));
    // The amount of these is written by the pipe that TopCurrencyList makes from the same row. A
    // presenter as well would give the text two writers.
    if (!currency.Plug.empty()) return slot;
    // The paths start at the slot itself, so Icon, Sign and Amount must keep their names and
    // nesting. The default sprite is the one that Sign already shows.
    return slot.With("UISeasonCurrencyPresenter", fmt::format(R"({{"_icon":"@/Icon/Sign","_amountText":"@/Amount",
"_longPressUICurrencyTooltipBehaviour":"@","_defaultSprite":"Icon_{}"}})",
                                                              currency.Icon));
}

ScreenPart TopCurrencyList() {
    ScreenPart slots("Slots"), targets("Targets"), list("");
    std::vector<std::string> elements, pipes;
    for (const Currency& currency : currencies) {
        const auto& [type, name, icon, plug, action] = currency;
        slots.Add(CurrencySlot(currency));
        // As large as the icon, and all at the same point in the middle of Targets. They draw
        // nothing themselves.
        targets.Add(ScreenPart(std::string(name)).At({0.5f, 0.5f}, {}, {62, 62}));
        // For Crystal this names "Slots/Crystal", "Slots/Crystal/Icon" and "Targets/Crystal", so
        // both lists need a child for every row.
        elements.push_back(fmt::format(
            R"({{"SceneObject":"Slots/{0}","CurrencyType":{1},"CurrencyIcon":"Slots/{0}/Icon","EffectTarget":"Targets/{0}"}})",
            name, static_cast<int>(type)));
        // Without a plug the pipe would name the type "PlugDef", with nothing before it.
        if (plug.empty()) continue;
        // Crystal gives the plug "CrystalChangePlugDef" and the action
        // "SetCurrencyTextWithTweenActionDef", which writes to "Slots/Crystal/Amount".
        pipes.push_back(Pipe(fmt::format("{}PlugDef", plug), "",
                             fmt::format(R"({{"type":"{}ActionDef","Text":"Slots/{}/Amount"}})", action, name)));
    }
    // With both controls off, the slots keep their own 200 by 58 and the layout only places them.
    slots.Fill().With(
        "HorizontalLayoutGroup",
        R"({"Spacing":44,"Padding":{"Left":32,"Right":28,"Top":34,"Bottom":34},"ControlWidth":false,"ControlHeight":false})");
    // Joining puts commas only between entries, so the lists stay valid JSON. The two season
    // presenters are named by fixed paths, so renaming those rows in the table means changing
    // these strings too.
    return list.Fill()
        .With("PipelineDefComponent", fmt::format(R"({{"_pipelineDefs":[{}]}})", fmt::join(pipes, ",")))
        .With("UITopCurrencyList",
              fmt::format(R"({{"_layoutGroup":"Slots","_elements":[{}],"_pipelineDef":".","_effectTargetRoot":"Targets",
"_seasonBlockMileagePresenter":"Slots/SeasonBlockMileage","_seasonCostumeMileagePresenter":"Slots/SeasonCostumeMileage"}})",
                          fmt::join(elements, ",")))
        .Add(std::move(slots))
        .Add(targets.Fill());
}

const RegisterScreens topCurrencyList([](ScreenFolder& screens) { screens.Add("TopCurrencyList", TopCurrencyList()); });

}

}
