// Encrypts texts with a pass phrase: salt, initialisation vector and AES-256-CBC, as Base64. Errors throw.
#pragma once

struct TextCr {
    using Bytes = std::vector<uint8_t>;
    static constexpr int SaltSize = 16, IvSize = 16, KeySize = 32, Iterations = 50000;

    static std::string EncryptToBase64(const std::string& plainText, const std::string& password);
    static std::string DecryptFromBase64(const std::string& base64, const std::string& password);

    static Bytes DeriveKey(const std::string& password, const Bytes& salt, int keyBytes);
    static Bytes NewRandomBytes(int count);
    static Bytes AesCbcEncrypt(const Bytes& data, const Bytes& key, const Bytes& iv);
    static Bytes AesCbcDecrypt(const Bytes& data, const Bytes& key, const Bytes& iv);
    static void ZeroMemory(Bytes& data);
};
