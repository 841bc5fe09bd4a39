// Stand-ins for device facilities that a test machine does not have.
