/*
 * Dresses one portrait per score as the player's own Pipo, each with the eyebrows, eyes and mouth
 * of its mood. Without an appearance in the record the portraits stay as they are.
 */
#include "Features/Showcase/Rating/Visit/UICityRatingFaces.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Game/Hud/Profiles/MypoPortrait.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

void UICityRatingFaces::OnStart() {
    if (!_mypo->PipoCostumeAppearance) return;
    // A copy, so the moods never get into the player's record.
    PipoCostumeAppearance looks = *_mypo->PipoCostumeAppearance;
    for (std::size_t score = 0; score < _faces.size(); ++score) {
        // Checks the index for the two lines below as well; a face without a mood throws.
        looks.EyebrowFashionKey = _moods.at(score).Eyebrow;
        looks.EyeFashionKey = _moods[score].Eye;
        looks.MouthFashionKey = _moods[score].Mouth;
        _faces[score]->LoadContents(looks);
    }
}

void UICityRatingFaces::Mood::Describe(Record<Mood>& record) {
    using Self = Mood;
    record.Fields<&Self::Eyebrow, &Self::Eye, &Self::Mouth>();
}

void UICityRatingFaces::Describe(ComponentRecord<UICityRatingFaces>& record) {
    using Self = UICityRatingFaces;
    record.Fields<&Self::_faces, &Self::_moods>();
    record.Injects<&Self::_mypo>();
}

namespace {
const RegisterComponent<UICityRatingFaces> registeredUICityRatingFaces;
}

}
