// The exceptions of the consent-string codec. Each carries its cause as a nested exception.
#pragma once
#include <stdexcept>

namespace Gpp::Encoder {

struct DecodingException : std::runtime_error {
    using runtime_error::runtime_error;
};
struct ValidationException : DecodingException {
    using DecodingException::DecodingException;
};
struct EncodingException : std::runtime_error {
    using runtime_error::runtime_error;
};
struct InvalidFieldException : std::runtime_error {
    using runtime_error::runtime_error;
};
// A field's piece of the text can't be cut: the text ends too early.
struct SubstringException : std::runtime_error {
    using runtime_error::runtime_error;
};

}  // namespace Gpp::Encoder
