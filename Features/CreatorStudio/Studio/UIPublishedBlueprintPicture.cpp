/*
 * Shows a blueprint's building in two steps, state 0 at once and state 1 when its structure has
 * been fetched.
 */
#include "Features/CreatorStudio/Studio/UIPublishedBlueprintPicture.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPublishedBlueprintPicture> registeredUIPublishedBlueprintPicture;
}

void UIPublishedBlueprintPicture::LoadContents(const Record& blueprint) {
    // Compares pointers, so another record with the same Guid is loaded anew. Null passes and
    // resets the picture.
    if (blueprint && blueprint == _blueprint) return;
    _blueprint = blueprint;
    _fsmController->SetStateWithoutTransition(0);
    if (blueprint) LoadAsync(blueprint);
}

Task<> UIPublishedBlueprintPicture::LoadAsync(Record blueprint) {
    co_await IfAlive(*this, _structureModelRecordRepo->GetBlueprintAsync({blueprint->Guid}));
    const auto structure = _structureModelRecordRepo->TryGetStructure(blueprint->Guid);
    // LoadContents may have stored another blueprint during the wait. The late answer is then
    // dropped, so that it can't cover the newer picture; without a structure, state 0 stays.
    if (blueprint != _blueprint || !structure) co_return;
    _fsmController->SetStateWithoutTransition(1);
    _buildingPreview->LoadBlueprint(structure->StructureModel, blueprint->BuildingKey);
}

void UIPublishedBlueprintPicture::Describe(ComponentRecord<UIPublishedBlueprintPicture>& record) {
    using Self = UIPublishedBlueprintPicture;
    record.Fields<&Self::_fsmController, &Self::_buildingPreview>();
    record.Injects<&Self::_structureModelRecordRepo>();
}

}
