/*
 * A card is built from plain texts and buttons, and pipelines given as JSON connect it to the
 * player's values. The buttons change only the DisplayRecordValue, and the pipelines carry the new
 * values to the texts, so neither side knows the other. The objects must exist under their names
 * before the pipelines are built, since these find them by path.
 */
#include "Samples/PlayerCard.h"

#include "Base/Time/Clock.h"
#include "Engine/Assets/TemplateReader.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Framework/Pipeline/PipelineInstaller.h"
#include "Model/Records/Display/DisplayRecordValue.h"

namespace Nimb::Samples {

using namespace Framework;
using namespace Engine::Controls;

namespace {

// Each entry leads from a plug, the source of a value, through optional processors in their order
// to an action on the card. For level 12 the number becomes the text 12 and then Level 12. The
// paths start at the card and must match the names given in AddPlayerCard and AddAmount. The
// negation lets the Build button be pressed only while the maximum is not reached.
constexpr const char* Pipelines = R"({"components": {"PipelineDefComponent": {"_pipelineDefs": [
    {"Plug": {"type": "MyUserNamePlugDef"},
     "Action": {"type": "SetTextActionDef", "Text": "Name"}},
    {"Plug": {"type": "UILevelChangePlugDef"},
     "Processors": [{"type": "ToStringProcessorDef"}, {"type": "StringFormatProcessorDef", "Format": "Level {0}"}],
     "Action": {"type": "SetTextActionDef", "Text": "Level"}},
    {"Plug": {"type": "CrystalChangePlugDef"},
     "Action": {"type": "SetCurrencyTextWithTweenActionDef", "Text": "Crystals/Amount"}},
    {"Plug": {"type": "CleanRobotCountStateChangePlugDef"},
     "Action": {"type": "SetTextActionDef", "Text": "Robots/Amount"}},
    {"Plug": {"type": "CleanRobotIsMaxPlugDef"},
     "Processors": [{"type": "NegationProcessorDef"}],
     "Action": {"type": "SetButtonInteractableActionDef", "Button": "Buttons/Build"}}]}}})";

// Changes the player's values behind the back of whoever shows them.
class Changes : public Component {
public:
    // Adds to what is shown at the moment: 1200 becomes 1950.
    void CollectCrystals() { _display->SetCrystal(_display->Crystal.Get() + CrystalAmount(750, 0)); }
    // Writes the raised total into both members of the state, so one robot becomes {2, 2}. The
    // maximum is not checked here; it is the last pipeline that locks the button.
    void BuildRobot() {
        const int total = _display->CleanRobotState.Get().Total + 1;
        _display->SetCleanRobotState({total, total});
    }
    static void Describe(ComponentRecord<Changes>& record) { record.Injects<&Changes::_display>(); }

private:
    // Filled by injection, so the component has to be made through a container.
    DisplayRecordValue* _display = nullptr;
};

// The name is both the label and the object's name, which makes the paths Crystals/Amount and
// Robots/Amount that the pipelines use.
void AddAmount(const std::string& name, Transform& parent) {
    HorizontalLayoutGroup& row = AddRow(name, parent);
    row.ExpandWidth = true;
    AddText("Label", row.GetTransform(), name);
    AddText("Amount", row.GetTransform(), "").Style.Alignment = Alignment::MiddleRight;
}

}

void AddPlayerCard(Transform& parent) {
    Transform& card = AddPanel("PlayerCard", parent).GetTransform();
    AddText("Name", card, "", TextRole::Large);
    AddText("Level", card, "", TextRole::Small);
    AddAmount("Crystals", card);
    AddAmount("Robots", card);
    HorizontalLayoutGroup& buttons = AddRow("Buttons", card);
    buttons.ExpandWidth = true;
    Container& container = Scenes::Active().GetContainer();
    auto& changes = InstantiateComponent2<Changes>(container, card.Owner());
    AddButton("Collect", buttons.GetTransform(), "Collect").OnClick.AddListener(changes, &Changes::CollectCrystals);
    AddButton("Build", buttons.GetTransform(), "Build a robot").OnClick.AddListener(changes, &Changes::BuildRobot);
    // Lays the JSON over the card, which gives it the PipelineDefComponent fetched below. The
    // lookup answers null to every request, as the pipelines name their targets by path.
    ChangeTemplate(card.Owner(), Pipelines, [](std::string_view, const WantedObject&) { return nullptr; });
    const auto& view = *card.Owner().GetComponent<PipelineDefComponent>();
    // Comes last, when all texts and buttons are in place.
    container.Resolve<IPipelineSystemFactory>().Build(view).Connect();
}

}
