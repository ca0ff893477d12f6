#pragma once

#include <google/protobuf/text_format.h>

#include <string>

#include "Engine/Core/Errors.h"

namespace Nimb::Model {

// Reads a message as its debug text shows it: Read<ProtoQuestInfo>("QuestFlags: 'oox1'")
template <class Message>
Message Read(const std::string& text) {
    Message message;
    if (!google::protobuf::TextFormat::ParseFromString(text, &message)) throw Engine::FormatException(text);
    return message;
}

}
