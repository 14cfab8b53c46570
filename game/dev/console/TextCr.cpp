/*
 * Seals a text with a password and opens it again, as one Base64 string. The sealed bytes are the
 * salt, the initialisation vector and the cipher text in that order, and decryption cuts them
 * apart at the same offsets. The key is never stored: both directions derive it from the password
 * and the salt, so a change to the sizes or the iteration count makes older texts unreadable.
 * Failures leave as exceptions.
 */
#include "game/dev/console/TextCr.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

using Bytes = TextCr::Bytes;

static void Need(bool good, const char* what) {
    if (!good) throw std::runtime_error(what);
}

// A key that is wiped from memory however its function ends.
namespace {
struct SecretKey {
    Bytes Data;
    ~SecretKey() { TextCr::ZeroMemory(Data); }
};
}  // namespace

void TextCr::ZeroMemory(Bytes& data) {
    // A plain memset could be dropped by the compiler, because the buffer is freed right
    // afterwards. The size stays; only the contents become zero.
    OPENSSL_cleanse(data.data(), data.size());
}

Bytes TextCr::NewRandomBytes(int count) {
    Bytes bytes(size_t(count), 0);
    Need(RAND_bytes(bytes.data(), count) == 1, "no random bytes");
    return bytes;
}

Bytes TextCr::DeriveKey(const std::string& password, const Bytes& salt, int keyBytes) {
    Bytes key(size_t(keyBytes), 0);
    Need(PKCS5_PBKDF2_HMAC(password.data(), int(password.size()), salt.data(), int(salt.size()), Iterations,
                           EVP_sha256(), keyBytes, key.data()) == 1,
         "no key");
    return key;
}

static Bytes RunCipher(const Bytes& data, const Bytes& key, const Bytes& iv, bool encrypts) {
    std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                            EVP_CIPHER_CTX_free);
    // The cipher gets bare pointers without lengths, so callers must bring a key of 32 bytes and a
    // vector of 16.
    Need(context && EVP_CipherInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, key.data(), iv.data(),
                                      encrypts) == 1,
         "no cipher");
    // Padding adds 1 to 16 bytes, so the result can be one block longer than the input: 16 bytes
    // become 32.
    Bytes result(data.size() + 16);
    int length = 0, rest = 0;
    Need(EVP_CipherUpdate(context.get(), result.data(), &length, data.data(), int(data.size())) == 1,
         "the data is damaged");
    // A wrong password usually ends here, since the last block then rarely has valid padding.
    Need(EVP_CipherFinal_ex(context.get(), result.data() + length, &rest) == 1, "Padding is invalid.");
    result.resize(size_t(length + rest));
    return result;
}
Bytes TextCr::AesCbcEncrypt(const Bytes& data, const Bytes& key, const Bytes& iv) {
    return RunCipher(data, key, iv, true);
}
Bytes TextCr::AesCbcDecrypt(const Bytes& data, const Bytes& key, const Bytes& iv) {
    return RunCipher(data, key, iv, false);
}

// ---- Base64, without line breaks
static std::string ToBase64(const Bytes& data) {
    // Four characters for each started group of three bytes, and one for the zero that
    // EVP_EncodeBlock appends: 32 bytes need 45, and the resize leaves 44.
    std::string text(4 * ((data.size() + 2) / 3) + 1, '\0');
    text.resize(
        size_t(EVP_EncodeBlock(reinterpret_cast<uint8_t*>(text.data()), data.data(), int(data.size()))));
    return text;
}
static Bytes FromBase64(const std::string& text) {
    size_t padding = text.ends_with("==") ? 2 : text.ends_with("=") ? 1 : 0;
    // The first character outside the alphabet may only be where the padding starts: in "QUI="
    // that is 3, which is 4 - 1. Without padding the search finds npos, which passes too.
    Need(text.size() % 4 == 0 && text.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz"
                                                        "0123456789+/") >= text.size() - padding,
         "The text is no Base64.");
    Bytes data(text.size() / 4 * 3);
    int length =
        EVP_DecodeBlock(data.data(), reinterpret_cast<const uint8_t*>(text.data()), int(text.size()));
    Need(length >= 0, "The text is no Base64.");
    // EVP_DecodeBlock counts padding as zero bytes: "QUI=" yields 3, of which 2 are data.
    data.resize(size_t(length) - padding);
    return data;
}

// ---- Whole texts
static void NeedPassword(const std::string& password) {
    if (password.empty()) throw std::invalid_argument("Password is empty (password)");
}

std::string TextCr::EncryptToBase64(const std::string& plainText, const std::string& password) {
    NeedPassword(password);
    Bytes result = NewRandomBytes(SaltSize), iv = NewRandomBytes(IvSize);
    // Here the result holds the salt alone. The key must be derived before the vector is appended,
    // or decryption would derive another one.
    SecretKey key{DeriveKey(password, result, KeySize)};
    Bytes secret = AesCbcEncrypt(Bytes(plainText.begin(), plainText.end()), key.Data, iv);
    result.insert(result.end(), iv.begin(), iv.end());
    result.insert(result.end(), secret.begin(), secret.end());
    return ToBase64(result);
}

std::string TextCr::DecryptFromBase64(const std::string& base64, const std::string& password) {
    // Only an empty input gives an empty text without a password. An encrypted empty text still
    // has 48 bytes: salt, vector and one block of padding.
    if (base64.empty()) return "";
    NeedPassword(password);
    Bytes data = FromBase64(base64);
    // This keeps the iterators below within the data.
    Need(data.size() >= SaltSize + IvSize, "Data too short.");
    auto iv = data.begin() + SaltSize, secret = iv + IvSize;
    SecretKey key{DeriveKey(password, Bytes(data.begin(), iv), KeySize)};
    Bytes text = AesCbcDecrypt(Bytes(secret, data.end()), key.Data, Bytes(iv, secret));
    return {text.begin(), text.end()};
}
