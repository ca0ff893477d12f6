/*
 * Tests encryption against known bytes, in memory and as a stream, and the lookup of files against
 * a real folder. The fixture sets the process-wide key before each of its tests. The path test
 * needs no key, since it looks for an encrypted file but reads only a plain one.
 */
#include <gtest/gtest.h>
#include <unistd.h>

#include <fstream>
#include <iterator>
#include <sstream>

#include "Data/Files/AesCryptography.h"
#include "Data/Files/PathTranslator.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Data {

class EncryptedFiles : public testing::Test {
protected:
    EncryptedFiles() {
        // Digits in both cases, as ParseHex accepts both.
        AesCryptography::SetKey(AesKey::Parse("000102030405060708090a0b0c0d0e0f101112131415161718191A1B1C1D1E1F",
                                              "0fcbe43a4a730a4ac6326f793beae681"));
    }
    static std::string ReadStream(const std::vector<std::uint8_t>& cipherText) {
        auto source = std::make_unique<std::istringstream>(std::string(cipherText.begin(), cipherText.end()));
        const auto stream = AesCryptography::CreateDecryptStream(std::move(source));
        // The iterators read from the stream's buffer directly, so an exception from underflow
        // arrives here as it was thrown.
        return {std::istreambuf_iterator<char>(*stream), {}};
    }
};

TEST_F(EncryptedFiles, HaveTheFormOfThePublisher) {
    // openssl enc -aes-256-cbc with the same key.
    const std::vector<std::uint8_t> published{0x27, 0x85, 0x99, 0xfb, 0x57, 0xb1, 0x5c, 0x01,
                                              0x51, 0x81, 0xfe, 0x44, 0xd4, 0x06, 0x17, 0xb6};
    // The text has 10 bytes, as "ä" takes two in UTF-8, and 6 bytes of padding fill the single
    // block.
    EXPECT_EQ(published, AesCryptography::WriteToEnd(std::string_view("{\"a\":\"ä\"}")));
    EXPECT_EQ("{\"a\":\"ä\"}", AesCryptography::ReadStringToEnd(published));
    EXPECT_EQ("", AesCryptography::ReadStringToEnd(AesCryptography::WriteToEnd(std::string_view("\xEF\xBB\xBF"))));
}

TEST_F(EncryptedFiles, AreReadInPieces) {
    // The sizes lie around a block and a piece. 65,535 bytes become 65,536 encrypted ones, exactly
    // one piece, so the end shows only in an empty second read. 65,536 become 65,552, which leaves
    // one block for the second piece.
    for (const std::size_t size : {0, 15, 16, 65'535, 65'536, 200'000}) {
        std::string text(size, 'x');
        // Changing letters make a lost or swapped piece visible.
        for (std::size_t i = 0; i < size; i += 7) text[i] = static_cast<char>('a' + i % 26);
        EXPECT_EQ(text, ReadStream(AesCryptography::WriteToEnd(std::string_view(text)))) << size;
    }
}

TEST_F(EncryptedFiles, FailWhenTheyAreCutOff) {
    std::vector<std::uint8_t> cipherText =
        AesCryptography::WriteToEnd(std::string_view("some text that is long enough"));
    // 29 bytes of text make 32 encrypted ones. The 31 that remain end in an incomplete block,
    // which Finish refuses.
    cipherText.pop_back();
    EXPECT_THROW(AesCryptography::ReadStringToEnd(cipherText), FormatException);
    EXPECT_THROW(ReadStream(cipherText), FormatException);
    EXPECT_THROW(AesKey::Parse("00", "00"), FormatException);
}

TEST(PathTranslator, PrefersTheEncryptedForm) {
    // The process id keeps runs at the same time apart.
    const auto root = std::filesystem::temp_directory_path() / ("LumaretFiles" + std::to_string(getpid()));
    std::filesystem::create_directories(root / "Config");
    // Each file holds its own name, so the text that is read tells which one was opened.
    for (const char* name : {"a.json", "a.enc", "b.json"})
        std::ofstream(root / "Config" / name) << "\xEF\xBB\xBF" << name;
    const PathTranslator files(root);

    EXPECT_TRUE(files.TranslateJsonPath("Config/a").Encrypted);
    EXPECT_EQ(root / "Config/a.enc", files.TranslateJsonPathWithExt("Config/a.json").TranslatedPath);
    EXPECT_FALSE(files.TranslateJsonPath("Config/b").Encrypted);
    EXPECT_TRUE(files.ExistJsonPath("Config/b"));
    EXPECT_FALSE(files.TryTranslateJsonPath("Config/c"));
    EXPECT_THROW(files.TranslateJsonPath("Config/c"), FileNotFoundException);
    EXPECT_EQ("b.json", files.ReadToEndWithPathTranslation("Config/b.json"));
    // A folder is there under this name, but only regular files count.
    EXPECT_EQ(nullptr, files.TryOpenReadWithPathTranslation("Config"));

    const PathTranslator inner(root / "Config");
    // The first two lead to a b.json that does exist, so it is the check of the path and not an
    // absent file that refuses them.
    for (const std::string& outside :
         {std::string("../Config/b"), (root / "Config/b").string(), std::string("x/../b")}) {
        SCOPED_TRACE(outside);
        EXPECT_FALSE(inner.ExistJsonPath(outside));
        EXPECT_FALSE(inner.Exists(outside + ".json"));
        EXPECT_THROW(inner.TranslateRelPath(outside), FileNotFoundException);
    }
    std::filesystem::remove_all(root);
}

}
