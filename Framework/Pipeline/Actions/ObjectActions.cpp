/*
 * Passes pipeline values on to scene objects, animators, state machines, buttons and content
 * widgets. The type of the arriving value picks the Show overload, which makes one call on the
 * def's target, or one for each entry of a list. The actions keep no state of their own: what was
 * shown last lives in the widgets, and stays there after a disconnect.
 */
#include "Base/Records/PipoAppearance.h"
#include "Base/Records/Price.h"
#include "Base/Types/DebugLogger.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Button.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Pipeline/Actions/Action.h"
#include "Framework/Pipeline/Actions/Widgets.h"

// Which state objects and widgets are in, and what they load.
namespace Nimb::Framework {

namespace {

constexpr DebugLogger sceneObjectActiveActionLogger("SceneObjectActiveAction");

struct SceneObjectActiveActionDef : ActionDef {
    // Counts only without the others.
    Handle<SceneObject> Target;
    std::vector<Handle<SceneObject>> Targets;
    static void Describe(auto& record) {
        record.Field("Target", &SceneObjectActiveActionDef::Target);
        record.Field("Targets", &SceneObjectActiveActionDef::Targets);
    }
};
struct SceneObjectActiveAction : Action<SceneObjectActiveActionDef, bool> {
    void Show(bool isActive) const {
        // A list with entries wins over the single target, even when those entries are null. Just
        // an empty list falls back to Target.
        if (Def.Targets.empty()) return SetActive(Def.Target, isActive);
        for (const auto& target : Def.Targets) SetActive(target, isActive);
    }

private:
    static void SetActive(const Handle<SceneObject>& target, bool isActive) {
        // A null entry is logged and skipped, so the rest of the list is still switched. A missing
        // single target is logged in the same way.
        if (!target) return sceneObjectActiveActionLogger.Error("null이 포함되어있습니다.");
        target->SetActive(isActive);
    }
};
const RegisterAction<SceneObjectActiveAction> registeredSceneObjectActiveAction;

struct SetAnimationPropertyActionDef : WidgetDef<Animator, "Animator"> {
    std::string Parameter;
    static void Describe(auto& record) {
        WidgetDef::Describe(record);
        record.Field("Parameter", &SetAnimationPropertyActionDef::Parameter);
    }
};
// The value's type decides which kind of animator parameter is set, so Parameter has to name one
// of that kind. A bool has its own overload and is not turned into the integer 0 or 1.
struct SetAnimationPropertyAction : Action<SetAnimationPropertyActionDef, int, float, bool> {
    void Show(int value) const { Def.Target->SetInteger(Def.Parameter, value); }
    void Show(float value) const { Def.Target->SetFloat(Def.Parameter, value); }
    void Show(bool value) const { Def.Target->SetBool(Def.Parameter, value); }
};
const RegisterAction<SetAnimationPropertyAction> registeredSetAnimationPropertyAction;

struct SetSimpleFSMStateActionDef : ActionDef {
    std::vector<Handle<SimpleFSMController>> FsmControllers;
    static void Describe(auto& record) { record.Field("FsmControllers", &SetSimpleFSMStateActionDef::FsmControllers); }
};
struct SetSimpleFSMStateAction : Action<SetSimpleFSMStateActionDef, int> {
    // The controllers get the same state number, in the order of the list, so the number has to
    // mean something to each of them. An empty list does nothing.
    void Show(int state) const {
        for (const auto& controller : Def.FsmControllers) controller->TransitionToState(state);
    }
};
const RegisterAction<SetSimpleFSMStateAction> registeredSetSimpleFSMStateAction;

struct SetButtonInteractableActionDef : WidgetDef<Engine::Button, "Button"> {};
struct SetButtonInteractableAction : Action<SetButtonInteractableActionDef, bool> {
    void Show(bool isInteractable) const { Def.Target->Interactable = isInteractable; }
};
const RegisterAction<SetButtonInteractableAction> registeredSetButtonInteractableAction;

struct SetPriceActionDef : WidgetDef<IPriceWidget, "PriceBehaviour"> {};
struct SetPriceAction : Action<SetPriceActionDef, Price> {
    // The pipeline brings a price and no balance, so nothing is compared here: the widget is told
    // that the price can be paid, whatever the amount.
    void Show(const Price& price) const { Def.Target->LoadContents(price, Affordable::Yes); }
};
const RegisterAction<SetPriceAction> registeredSetPriceAction;

struct SetPerkCategoryIconActionDef : WidgetDef<IPerkCategoryIcon, "Target"> {};
struct SetPerkCategoryIconAction : Action<SetPerkCategoryIconActionDef, PerkCategoryKey> {
    void Show(const PerkCategoryKey& key) const { Def.Target->LoadContents(key); }
};
const RegisterAction<SetPerkCategoryIconAction> registeredSetPerkCategoryIconAction;

struct SetBuildingPreviewActionDef : WidgetDef<IBuildingPreviewImage, "PreviewImage"> {};
struct SetBuildingPreviewAction : Action<SetBuildingPreviewActionDef, BuildingLevelKey> {
    // Just the building part of the key is passed on. Keys that differ in the rest ask for the
    // same preview again.
    void Show(const BuildingLevelKey& key) const { Def.Target->LoadBuilding(key.BuildingKey); }
};
const RegisterAction<SetBuildingPreviewAction> registeredSetBuildingPreviewAction;

struct EnableBuildingPreviewRotationActionDef : WidgetDef<IBuildingPreviewImage, "PreviewImage"> {};
struct EnableBuildingPreviewRotationAction : Action<EnableBuildingPreviewRotationActionDef, bool> {
    // Apart from the loading of a building, so that a view can switch rotation by a value of its
    // own while the preview stays as it is.
    void Show(bool isRotatable) const { Def.Target->SetRotatable(isRotatable); }
};
const RegisterAction<EnableBuildingPreviewRotationAction> registeredEnableBuildingPreviewRotationAction;

struct SetProfileOutlineActionDef : WidgetDef<ICreatorGradeWidget, "Target"> {};
struct SetProfileOutlineAction : Action<SetProfileOutlineActionDef, CreatorGrade> {
    void Show(CreatorGrade grade) const { Def.Target->SetGrade(grade); }
};
const RegisterAction<SetProfileOutlineAction> registeredSetProfileOutlineAction;

struct SetCreatorLicenseActionDef : WidgetDef<ICreatorGradeWidget, "Target"> {};
// Makes the same call as SetProfileOutlineAction. What sets the two apart is the type of the def
// and the widget that a view names in it.
struct SetCreatorLicenseAction : Action<SetCreatorLicenseActionDef, CreatorGrade> {
    void Show(CreatorGrade grade) const { Def.Target->SetGrade(grade); }
};
const RegisterAction<SetCreatorLicenseAction> registeredSetCreatorLicenseAction;

struct SetMypoProfileImageActionDef : WidgetDef<IMypoProfileImagePresenter, "MypoProfileImagePresenter"> {};
struct SetMypoProfileImageAction
    : Action<SetMypoProfileImageActionDef, PipoCostumeAppearance, PipoAppearance, PipoPresetKey> {
    // The view may have shown somebody else before, and nothing may come of this one.
    void OnConnect() const { Def.Target->Clear(); }
    // One body for the three kinds of looks: overload resolution picks the matching LoadContents.
    // A further type in the list above needs an overload in IMypoProfileImagePresenter as well.
    void Show(const auto& looks) const { Def.Target->LoadContents(looks); }
};
const RegisterAction<SetMypoProfileImageAction> registeredSetMypoProfileImageAction;

}

}
