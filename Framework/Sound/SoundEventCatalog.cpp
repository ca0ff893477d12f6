/*
 * Builds the event path of a character's emotion sound from a prefix, a variant and a key, and
 * plays it or a given event through the sound player.
 */
#include "Framework/Sound/SoundEventCatalog.h"

#include <fmt/format.h>

#include <cstdlib>

#include "Engine/Assets/AssetKind.h"
#include "Framework/Sound/EventReference.h"
#include "Framework/Sound/SoundPlayer.h"

namespace Nimb::Framework {

namespace {
const RegisterSettings<SoundEventCatalog> registeredSoundEventCatalog;
}

std::string SoundEventCatalog::SimplePipo::GetEventName(int index, int instanceID) const {
    // A variant count below 1 is refused here as well, since the remainder below would divide by
    // zero.
    if (index < 0 || std::cmp_greater_equal(index, _audioEmotionKey.size()) || _audioVariantCount < 1)
        throw ArgumentOutOfRangeException(fmt::format("There is no sound for the emotion {}.", index));
    // Widened first, because the absolute value of the lowest int does not fit an int. An id of -7
    // with 3 variants gives 7 % 3 + 1 = 2, so the default prefix leads to
    // event:/se/char/touch/type_02/ and the same id keeps its variant.
    const auto variant = std::abs(std::int64_t{instanceID}) % _audioVariantCount + 1;
    return fmt::format("{}{}/{}", _audioPrefix, variant, _audioEmotionKey[static_cast<std::size_t>(index)]);
}

void SoundEventCatalog::SimplePipo::Describe(Record<SimplePipo>& record) {
    using Self = SimplePipo;
    record.Field("_audioEmotionKey", &Self::_audioEmotionKey);
    record.Field("_audioPrefix", &Self::_audioPrefix);
    record.Field("_audioVariantCount", &Self::_audioVariantCount);
}

void SoundEventCatalog::PlaySoundOneShot(SoundPlayer& soundPlayer, const EventReference& eventReference) const {
    soundPlayer.PlayOneShot(eventReference.Id());
}

void SoundEventCatalog::PlayOneShotSimplePipoEmotion(SoundPlayer& soundPlayer, int emoji, int instanceID) const {
    soundPlayer.PlayOneShot(_simplePipo.GetEventName(emoji, instanceID));
}

void SoundEventCatalog::Describe(Record<SoundEventCatalog>& record) {
    record.Field("_simplePipo", &SoundEventCatalog::_simplePipo);
}

}
