/*
 * Builds the default look of the level list: a row of sockets, each holding a dot that is shown
 * once its level is reached. The builder fills the presenters' private fields as a friend. Two
 * mechanisms meet on each dot: the state controller on the row switches it on or off, and its own
 * animator fades it through a CanvasGroup. The registration at the end hands the builder to the
 * default screens.
 */
#include "Engine/Animation/AnimatorController.h"
#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Theme.h"
#include "Framework/Looks/States/ObjectStates.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Pipos/UIPipoLevelIconListPresenter.h"

// How the level of a Pipo stands in default screens: a dot for each level.
namespace Nimb::Framework {

namespace {

constexpr float DotSize = 28;

// The field climbs evenly from the given value to 1 in 0.35 seconds, so a ghost goes from 0.3 to
// 1.
std::shared_ptr<AnimationClip> MakeClip(const std::string& name, const std::string& field, float from) {
    constexpr float seconds = 0.35f;
    const ClipCurve curve{.Component = "CanvasGroup", .Field = field, .Values = Curve::Linear(0, from, seconds, 1)};
    return std::make_shared<AnimationClip>(name, seconds, std::vector{curve});
}

// The names Active and Ghost must match the state names that UIPipoLevelIconPresenter plays by
// default. Only Ghost loops, so it keeps pulsing while Active fades in once.
std::shared_ptr<AnimatorController> MakeController() {
    auto controller = std::make_shared<AnimatorController>("LevelIcon");
    controller->Clips = {MakeClip("Active", "Alpha", 0), MakeClip("Ghost", "Alpha", 0.3f)};
    controller->Machine = std::make_shared<StateMachine>();
    controller->Machine->Layers = {{.States = {{.Name = "Idle"},
                                               {.Name = "Active", .Clip = "Active"},
                                               {.Name = "Ghost", .Clip = "Ghost", .Loops = true}}}};
    return controller;
}

}

class LevelIconsBuilder {
public:
    static Component& Add(const PartPlan& plan) {
        HorizontalLayoutGroup& row = Controls::AddRow(plan.Name, plan.Parent);
        row.Spacing = Theme::Current().SmallSpace;
        auto& list = row.Owner().AddComponent<UIPipoLevelIconListPresenter>();
        // Must be set before the loop, because AddIcon adds a state machine to it for each level.
        list._pipoLevelFSMController = row.Owner().AddComponent<SimpleFSMController>();
        for (int level = 1; level <= UIPipoLevelIconListPresenter::MaxLevel; ++level) AddIcon(list, level);
        return list;
    }

private:
    static void AddIcon(UIPipoLevelIconListPresenter& list, int level) {
        const std::string name = "Level" + std::to_string(level);
        UIImage& socket = AddDot(name, list.GetTransform(), Theme::Current().Surface);
        Controls::SetPreferredSize(socket, DotSize, DotSize);
        UIImage& dot = AddDot("Reached", socket.GetTransform(), Theme::Current().Accent);
        auto& icon = dot.Owner().AddComponent<UIPipoLevelIconPresenter>();
        // The clips name this component, so it sits on the same object as the animator.
        dot.Owner().AddComponent<CanvasGroup>();
        icon._levelIconsAnimator = dot.Owner().AddComponent<Animator>();
        icon._levelIconsAnimator->SetController(MakeController());
        // The presenter finds the icon of a level at index level - 1, so icons must be added in
        // rising order.
        list._levelIcons.emplace_back(icon);

        auto& reached = list.Owner().AddComponent<SimpleFSMSetActive>();
        // Only the dot is switched; its socket stays to show a level not yet reached.
        reached.SetTarget(dot.Owner());
        // One entry for each state from 0 to MaxLevel, in order. The dot of level 3 is off in
        // states 0 to 2 and on in states 3 to 5.
        for (int state = 0; state <= UIPipoLevelIconListPresenter::MaxLevel; ++state) {
            reached.StateDefs.push_back({state >= level});
        }
        list._pipoLevelFSMController->AddStateMachine(reached);
    }

    static UIImage& AddDot(const std::string& name, Transform& parent, Color color) {
        UIImage& dot = Controls::AddImage(name, parent, color);
        dot.CornerRadius = DotSize / 2;
        dot.RaycastTarget = false;
        return dot;
    }
};

namespace {
const RegisterPartLook<UIPipoLevelIconListPresenter> lookOfUIPipoLevelIconListPresenter({PartPlace::Value,
                                                                                         &LevelIconsBuilder::Add});
}

}
