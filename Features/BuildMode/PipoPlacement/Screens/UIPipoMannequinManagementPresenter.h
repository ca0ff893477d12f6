/*
 * Declares the cell and the presenter of the mannequin list. The presenter owns the locations and
 * starts the lookups, while a cell owns its copy of one location and returns it on a click. Init
 * has to be called before a cell can be clicked.
 */
#pragma once

#include "Engine/Interface/GridView.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPlacementState.h"
#include "Framework/Screens/Fwd.h"
#include "Game/Popups/Fwd.h"

namespace Nimb::Framework {
class SimpleFSMController;
struct IAlert;
}
namespace Nimb::Network {
class AttractionNameRepo;
}

namespace Nimb::Game {

class UIBlockItemCell;
class UIPipoCellPresenter;

// One row of the list. It shows either a Pipo or a block, and its place text is filled in
// afterwards.
class UIPipoMannequinManagementCell : public Component {
public:
    void Init(std::function<void(const PipoMannequinLocation&)> onClick) { _onClick = std::move(onClick); }
    // The place may come later.
    void LoadContents(const PipoMannequinLocation& location, const std::string& name, Task<std::string> place);
    void HandleOnClick() { _onClick(_location); }
    static void Describe(ComponentRecord<UIPipoMannequinManagementCell>& record);

private:
    // Each call raises _version, which makes the calls before it void.
    Task<> ShowPlaceAsync(Task<std::string> place);

    Handle<UIText> _nameText, _placeText;
    Handle<UIPipoCellPresenter> _pipoCell;
    Handle<UIBlockItemCell> _blockCell;
    Handle<Framework::SimpleFSMController> _fsmController;
    // A copy, so a click does not depend on the presenter's list.
    PipoMannequinLocation _location;
    std::function<void(const PipoMannequinLocation&)> _onClick;
    // Of several places only the last one counts.
    int _version = 0;
};

// All mannequins that the player has, and the way to each.
class UIPipoMannequinManagementPresenter : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UIPipoMannequinManagementPresenter>& record);

private:
    ListViewItem* GetCell(int index);
    std::string NameOf(const PipoMannequinLocation& location) const;
    // Runs once for each loading of a cell, so a cell that scrolls back into sight asks again.
    Task<std::string> PlaceOfAsync(PipoMannequinLocation location);
    // Closes the popup on the way, and with it possibly this object.
    Task<> VisitAsync(PipoMannequinLocation location);
    // False when the player stays.
    Task<bool> SaveAsync();

    Handle<GridView> _grid;
    Container* _container = nullptr;
    const TextRepo* _textRepo = nullptr;
    const PerkPipoDetailTable* _pipoDetails = nullptr;
    Network::AttractionNameRepo* _attractionNameRepo = nullptr;
    BuildModeQuestions* _questions = nullptr;
    BlockFocusService* _blockFocusService = nullptr;
    IExitAndVisitSegmentService* _exitAndVisitSegmentService = nullptr;
    PipoPlacementSaver* _saver = nullptr;
    const PipoMannequinRecordSetProxy* _mannequins = nullptr;
    Framework::IPopupExit* _exit = nullptr;
    Framework::IAlert* _alert = nullptr;
    // Filled in OnStart and not changed later. The index of a grid cell is the index here.
    std::vector<PipoMannequinLocation> _locations;
    // Holds the visit with its question, its saving and the closing of the popup as one flow.
    OneFlow _visiting;
};

}
