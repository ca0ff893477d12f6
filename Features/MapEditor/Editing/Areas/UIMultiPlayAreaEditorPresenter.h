/*
 * Declares the panel in which the play area is framed, for a map that exists or for one about to
 * be bought. EditAsync or CreateAsync has to be called first, and each opens the task that its
 * caller awaits. The buttons and drags then work on the state which that call has set, held in the
 * members from _frame on.
 */
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "Base/Records/PlayMapPacked.h"
#include "Base/Records/Price.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MapEditor/Editing/Areas/PlayAreaFrame.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Data {
class PlayMapPresetTable;
}
namespace Nimb::Framework {
class DragButton;
class UIElementPrice;
struct IPanelExit;
}

namespace Nimb::Game {

class EnoughChecker;
class PlayMapCreator;
class ReplaceVillageBehaviour;
enum class PlayMapVillage;
struct INotEnoughOpener;

struct AreaSizeButtonInfo {
    Handle<Framework::DragButton> Obj;
    // Which sides it pulls, see PlayAreaFrame.
    Vector2Int DirectionValue;
    static void Describe(Record<AreaSizeButtonInfo>& record);
};

// The village from above, with a frame around the part in which the map is played.
class UIMultiPlayAreaEditorPresenter : public Component {
public:
    // Whether the player has changed the area.
    Task<bool> EditAsync(const VillageRecord& villageRecord, std::shared_ptr<PlayMapEdited> playMap);
    // Whether the map was made and paid.
    Task<bool> CreateAsync(const VillageRecord& villageRecord, std::shared_ptr<PlayMapEdited> playMap, Price price,
                           PlayMapCreateSourceInfo source);

    void OnConfirm();
    void HandleOnClickPurchase();

    void OnAwake() override;
    void OnLateUpdate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIMultiPlayAreaEditorPresenter>& record);

private:
    // Has to run before the task is opened, since OnDestroy takes _playMap for granted once
    // _completion is set.
    void Begin(const VillageRecord& villageRecord, std::shared_ptr<PlayMapEdited> playMap, const CChunkRect& area);
    // The rectangle around the owned chunks, so it can include some that are not owned. Throws
    // when there are none.
    CChunkRect LandOf(const VillageRecord& villageRecord) const;
    CChunkRect ProposeArea(const CChunkRect& land, const PlayMapCreateSourceInfo& source) const;
    void Connect(Framework::DragButton& button, std::function<void(Vector2 delta)> drag);
    void PlaceArea() const;
    void ApplyRect() const;
    void Finish();
    Task<> PurchaseAsync();

    Handle<RectTransform> _areaImage;
    Handle<UIText> _width, _length;
    Handle<Framework::DragButton> _moveButton;
    std::vector<AreaSizeButtonInfo> _sizeButtons;
    // For a map that exists, and for a new one.
    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<Framework::UIElementPrice> _priceView;
    // Used only for villages other than the player's own.
    Handle<ReplaceVillageBehaviour> _villageReplacer;
    Named<Camera, "WorldCamera"> _worldCamera;
    const Base::CameraTranslator* _cameraTranslator = nullptr;
    const ICoordTranslator* _coordTranslator = nullptr;
    VillageLayoutRepo* _layouts = nullptr;
    const Data::PlayMapPresetTable* _presets = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;
    const EnoughChecker* _enoughChecker = nullptr;
    INotEnoughOpener* _notEnoughOpener = nullptr;
    PlayMapCreator* _creator = nullptr;
    const VillageRecord* _ownVillage = nullptr;

    PlayAreaFrame _frame;
    // The village's first chunk in world coordinates, added in Begin and subtracted in ApplyRect.
    FChunk2 _cellMin;
    std::shared_ptr<PlayMapEdited> _playMap;
    // What OnDestroy puts back when the panel closes unconfirmed.
    CChunkRect _startRect;
    // Set by CreateAsync only, so purchasing needs that call first.
    std::optional<Price> _price;
    PlayMapCreateSourceInfo _source;
    PlayMapVillage _village{};
    // Has a value while the caller is still waiting for an answer. Finish empties it.
    std::optional<CompletionSource<bool>> _completion;
    OneFlow _purchase;
};

}
