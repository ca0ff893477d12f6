#pragma once

#include "Base/Time/Scheduler.h"
#include "Features/BlueprintCatalog/Lists/BlueprintListDecorator.h"
#include "Features/BlueprintCatalog/Lists/BlueprintListHeading.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"

namespace Nimb::Game {

// A list of blueprints behind words about it. A list that ends closes with its time.
class UIBlueprintListPanelPresenter : public Component, public Framework::ISceneObjectResolver {
public:
    // The words of a category with a GUID come up by themselves when the player sees it for the first time.
    void LoadContents(BlueprintListHeading heading, Owned<BlueprintListDecorator> decorator, const Guid& category);

    void HandleOnClickCategoryDetail();
    // By the number of its row.
    Task<SceneObject*> GetAsync(std::optional<std::string> argument) override;

    void OnEnable() override;
    static void Describe(ComponentRecord<UIBlueprintListPanelPresenter>& record);

private:
    Task<> OpenCategoryDetailAsync();
    void HandleCategoryExpired();
    Task<> LeaveAsync();

    Handle<ListView> _listView;
    Handle<UICommonTitlePresenter> _title;
    Handle<UIHeadAdditionalInfoPresenter> _headAdditionalInfo;
    IScheduler* _scheduler = nullptr;
    Framework::PopupOpener* _popupOpener = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;
    BlueprintCategoryHeadTextTypeFirstEnterRegistry* _seenHeadTexts = nullptr;

    BlueprintListHeading _heading;
    Owned<BlueprintListDecorator> _decorator;
    TimedCall _expiry{*this};
    bool _isExpired = false;
};

// Takes the words away to the left as the player goes on in the list.
class BlueprintListHeaderMovementBehaviour : public Component {
public:
    void OnStart() override { _origin = GetTransform().LocalPosition(); }
    void OnLateUpdate() override;
    static void Describe(ComponentRecord<BlueprintListHeaderMovementBehaviour>& record);

private:
    Handle<ScrollRect> _scrollRect;
    // In units, below 0.
    float _maxDist = 0;
    Vector3 _origin;
};

}
