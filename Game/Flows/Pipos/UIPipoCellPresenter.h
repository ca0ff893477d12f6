#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "Engine/Objects/ComponentRecord.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Base {
class SceneObjectGroup;
}

namespace Nimb::Game {

// A Pipo in a list.
class UIPipoCellPresenter : public Component {
public:
    // Called by a click, each for the Pipos that were loaded in its way.
    void Init(std::function<void(PerkKey)> onClick) { _onClick_perkKey = std::move(onClick); }
    void Init(std::function<void(PerkPipoRecord&)> onClick) { _onClick_perkPipoRecord = std::move(onClick); }

    void LoadContents(PerkKey perkKey);
    void LoadContents(PerkKey perkKey, bool unlock);
    // One that the player owns, with its level.
    void LoadContents(std::shared_ptr<PerkPipoRecord> pipoRecord, bool withBusyState);

    void SetActiveSelected(bool selected);
    void SetActiveNewDot(bool val);
    void SetUnlock(bool unlock);
    void HandleOnClick();

    Base::PerkKey PerkKey() const { return _perkKey; }
    // Null unless it was loaded with one.
    const std::shared_ptr<Model::PerkPipoRecord>& PerkPipoRecord() const { return _perkPipoRecord; }
    static void Describe(ComponentRecord<UIPipoCellPresenter>& record);

private:
    void Show(Base::PerkKey perkKey);

    Handle<SceneObjectGroup> _selectedEffect;
    Handle<Framework::PipelineDefComponent> _pipelineDefComponent;
    Handle<SceneObject> _newDot;
    Handle<SceneObject> _levelIconsRoot;
    // One for each level.
    std::vector<Handle<SceneObject>> _levelIcons;
    Handle<SceneObject> _busyIcon;
    Handle<Framework::SimpleFSMController> _unlockFSMController;
    bool _showLevelIconOnLoad = true;
    Framework::IPipelineSystemFactory* _pipelineSystemFactory = nullptr;

    Base::PerkKey _perkKey;
    std::shared_ptr<Model::PerkPipoRecord> _perkPipoRecord;
    std::function<void(Base::PerkKey)> _onClick_perkKey;
    std::function<void(Model::PerkPipoRecord&)> _onClick_perkPipoRecord;
};

}
